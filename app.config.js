const { withAndroidManifest, withAppBuildGradle, withMainApplication } = require('expo/config-plugins');
const settings = require('./scripts/settings.cjs');

/**
 * URL schemes that the app opens in other apps. If a scheme isn't listed here, Android reports that no app
 * can open it.
 */
const schemes = ['tel', 'sms'];

const withSchemes = (config) =>
  withAndroidManifest(config, (changed) => {
    const view = { action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }] };
    const intents = schemes.map((scheme) => ({ ...view, data: [{ $: { 'android:scheme': scheme } }] }));
    changed.modResults.manifest.queries.push({ intent: intents });
    return changed;
  });

/**
 * Makes Gradle rebuild the JavaScript bundle every time. It only tracks source files, so after a change to
 * `settings.json` or an image it would reuse the old bundle.
 */
const bundling = `
tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    outputs.upToDateWhen { false }
}
`;

/**
 * Signs release builds with the key for the app stores. Gradle reads the key's location and passwords from
 * the environment, so that no file contains them. Without `ANDROID_KEYSTORE`, the debug key is used.
 */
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

/**
 * Allows unencrypted HTTP, because some of the external pages that the app links to still use it. For the
 * app's own servers, `scripts/settings.cjs` requires HTTPS in signed builds.
 */
const withPlainPages = (config) =>
  withAndroidManifest(config, (changed) => {
    changed.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = 'true';
    return changed;
  });

/**
 * Keeps Android from sending a POST request twice. If the connection breaks before the response arrives,
 * Android's HTTP client silently retries, and a card would be charged twice. A one-shot request body prevents
 * the retry.
 *
 * Without the retry, though, a request would fail if it reused an idle connection that the server has closed
 * in the meantime: the client only checks connections that have been idle for ten seconds. So each POST
 * request gets a new connection. The action log is an exception: it is sent at every tap and may be retried.
 */
const onlyOnce = `
    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      val connections = okhttp3.ConnectionPool()
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
        .connectionPool(connections)
        .addInterceptor { chain ->
          val request = chain.request()
          val body = request.body
          if (request.method != "POST" || body == null || request.url.encodedPath.endsWith("/log-notify/log")) {
            chain.proceed(request)
          } else {
            connections.evictAll()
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

/**
 * Settings for over-the-air updates. `updatePublicKey` is the path of the PEM certificate that verifies them.
 * Without it, no update could be trusted, so updates are disabled.
 */
const updates =
  settings.updateSource && settings.updatePublicKey
    ? {
        url: settings.updateSource,
        codeSigningCertificate: settings.updatePublicKey,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        // The app checks for updates itself, once the user has agreed to the privacy terms. An update that
        // crashes at startup would never get that far, and the app would have to be installed again. So
        // expo-updates also checks after a crash in the first seconds, even if the user hasn't agreed yet.
        checkAutomatically: 'ON_ERROR_RECOVERY',
      }
    : { enabled: false };

/**
 * Types of data that the app sends to the servers, using Apple's names. The privacy labels in the App Store
 * must list the same types.
 */
const collected = [
  'Name',
  'PhoneNumber',
  'PhysicalAddress',
  'PaymentInfo',
  'OtherFinancialInfo',
  'PreciseLocation',
  // Face photos, which the doors of AI venues use to recognise people.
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
  // Identity documents, sex and month of birth.
  'OtherDataTypes',
];

const purposeOf = (name) => (name === 'ProductInteraction' ? 'Analytics' : 'AppFunctionality');

const privacyManifests = {
  NSPrivacyTracking: false,
  // Apple refuses an app that doesn't say why it calls certain system functions. `pod install` adds most
  // reasons, but not those of precompiled packages, such as expo-file-system.
  NSPrivacyAccessedAPITypes: [
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryDiskSpace',
      // To find out whether a file couldn't be written because the phone is full.
      NSPrivacyAccessedAPITypeReasons: ['E174.1'],
    },
  ],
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
