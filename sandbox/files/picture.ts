const colors = ['#6C8EAD', '#7FA99B', '#C9A66B', '#B5838D', '#8D99AE'];

/** In the place of pictures that nobody has uploaded here: a plain one that shows its name. */
export function picture(path: string) {
  const name = path.split('/').pop()!;
  const color = colors[[...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % colors.length];
  const label = decodeURIComponent(name).replace(/[<&>]/g, '');
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="500" viewBox="0 0 750 500">
  <rect width="750" height="500" fill="${color}"/>
  <text x="375" y="262" fill="#fff" font-family="sans-serif" font-size="36" text-anchor="middle">${label}</text>
</svg>`,
    { headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' } },
  );
}
