const person: [color: string, path: string][] = [
  ['#FFBC00', 'M12 100c0-24 14-35 36-35s36 11 36 35Z'],
  ['#FFFFFF', 'm37 66 11 13 11-13Z'],
  ['#D98E00', 'M28 42a20 20 0 1 0 40 0a20 20 0 1 0-40 0Z'],
  ['#FFFFFF', 'M28.6 37a20 20 0 0 1 2.3-7h34.2a20 20 0 0 1 2.3 7Z'],
];

/** Returns a video of a cartoon person who sways a little, for browsers without a camera. */
export function sampleStream(): MediaStream {
  const canvas = document.createElement('canvas');
  canvas.width = 480;
  canvas.height = 854;
  const context = canvas.getContext('2d')!;
  const draw = () => {
    const sway = Math.sin(performance.now() / 400);
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.fillStyle = '#FFE7A3';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.translate(8 * sway, 374);
    context.scale(5, 5);
    for (const [color, path] of person) {
      context.fillStyle = color;
      context.fill(new Path2D(path));
    }
  };
  draw();
  const stream = canvas.captureStream();
  const timer = setInterval(() => (stream.active ? draw() : clearInterval(timer)), 66);
  return stream;
}
