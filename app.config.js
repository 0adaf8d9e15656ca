const { withAndroidManifest, withAppBuildGradle, withMainApplication } = require('expo/config-plugins');
const settings = require('./scripts/settings.cjs');

/** Android denies that anything could open an address unless its scheme is named here. */
const schemes = ['tel', 'sms'];

const withSchemes = (config) =>
  withAndroidManifest(config, (changed) => {
    const view = { action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }] };
    const intents = schemes.map((scheme) => ({ ...view, data: [{ $: { 'android:scheme': scheme } }] }));
    changed.modResults.manifest.queries.push({ intent: intents });
    return changed;
  });

/** Gradle watches the code alone. It would pack the former bundle after a change of `settings.json`, or of a picture. */
const bundling = `
tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    outputs.upToDateWhen { false }
}
`;

/** The key of the stores is read while the package is built, so that no file holds it. Without one the debug key signs. */
const signing = `
if (System.getenv('ANDROID_KEYSTORE')) {
    android {
        signingConfigs {
            release {
                storeFile file(System.getenv('ANDROID_KEYSTORE'))
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD')
            }
        }
        buildTypes {
            release {
                signingConfig signingConfigs.release
            }
        }
    }
}
`;

/** Pages that others write are still linked by http. For the app's own servers `scripts/settings.cjs` asks for https. */
const withPlainPages = (config) =>
  withAndroidManifest(config, (changed) => {
    changed.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = 'true';
    return changed;
  });

/**
 * Where the line breaks before the answer, Android's HTTP client sends a request again by itself, and the app never hears
 * of it: a card would be charged twice. A body that may be written once keeps it from that.
 *
 * The same would then befall a change on a line that the servers have closed while it rested, which the client notices
 * only after ten seconds. So each change gets a line of its own; what is logged at every tap may go out twice.
 */
const onlyOnce = `
    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      val lines = okhttp3.ConnectionPool()
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
        .connectionPool(lines)
        .addInterceptor { chain ->
          val request = chain.request()
          val body = request.body
          if (request.method != "POST" || body == null || request.url.encodedPath.endsWith("/log-notify/log")) {
            chain.proceed(request)
          } else {
            lines.evictAll()
            chain.proceed(request.newBuilder().post(object : okhttp3.RequestBody() {
              override fun contentType() = body.contentType()
              override fun contentLength() = body.contentLength()
              override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
              override fun isOneShot() = true
            }).build())
          }
        }
        .build()
    }
`;

const withSingleChanges = (config) =>
  withMainApplication(config, (changed) => {
    const { contents } = changed.modResults;
    changed.modResults.contents = contents.replace('super.onCreate()\n', (line) => line + onlyOnce);
    if (changed.modResults.contents === contents) throw new Error('MainApplication has changed');
    return changed;
  });

const withGradle = (config) =>
  withAppBuildGradle(config, (changed) => {
    changed.modResults.contents += bundling + signing;
    return changed;
  });

/** `updatePublicKey` is the path of the PEM certificate. Without one no bundle could be trusted, so none is fetched. */
const updates =
  settings.updateSource && settings.updatePublicKey
    ? {
        url: settings.updateSource,
        codeSigningCertificate: settings.updatePublicKey,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        // The app asks by itself, once the user has agreed to the privacy terms.
        checkAutomatically: 'NEVER',
      }
    : { enabled: false };

/** What reaches the servers, by Apple's names for it. The labels in the App Store have to say the same. */
const collected = [
  'Name',
  'PhoneNumber',
  'PhysicalAddress',
  'PaymentInfo',
  'OtherFinancialInfo',
  'PreciseLocation',
  // The face that opens a venue's door.
  'SensitiveInfo',
  'Contacts',
  'EmailsOrTextMessages',
  'PhotosorVideos',
  'AudioData',
  'CustomerSupport',
  'OtherUserContent',
  'UserID',
  'DeviceID',
  'PurchaseHistory',
  'ProductInteraction',
  'OtherDiagnosticData',
  // Identity papers, sex and month of birth.
  'OtherDataTypes',
];

const purposeOf = (name) => (name === 'ProductInteraction' ? 'Analytics' : 'AppFunctionality');

const privacyManifests = {
  NSPrivacyTracking: false,
  NSPrivacyCollectedDataTypes: collected.map((name) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${name}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: [`NSPrivacyCollectedDataTypePurpose${purposeOf(name)}`],
  })),
};

module.exports = ({ config }) => {
  const ios = { ...config.ios, privacyManifests };
  const app = { ...config, ios, runtimeVersion: { policy: 'appVersion' }, updates };
  return withSingleChanges(withGradle(withPlainPages(withSchemes(app))));
};
