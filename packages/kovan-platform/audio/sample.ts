/** Shared, because browsers allow only a few audio contexts. */
let context: AudioContext | undefined;

/** Returns a tone that rises and falls, for browsers without a microphone. */
export function sampleSound(): MediaStream {
  context ??= new AudioContext();
  const [tone, sway] = [context.createOscillator(), context.createOscillator()];
  const depth = context.createGain();
  const out = context.createMediaStreamDestination();
  tone.frequency.value = 440;
  sway.frequency.value = 2;
  depth.gain.value = 110;
  sway.connect(depth).connect(tone.frequency);
  tone.connect(out);
  tone.start();
  sway.start();
  return out.stream;
}
