import { isBlock, parseHtml } from './parse';

test.each([
  ['scripts are removed with their text', 'a<script>alert(1)</script><style>p{}</style>b', ['ab']],
  ['event handlers are removed', '<p onclick="x()">a</p>', [{ tag: 'p', children: ['a'] }]],
  ['links to scripts lose their URL', '<a href=" JavaScript:x()">a</a>', [{ tag: 'a', children: ['a'] }]],
  [
    'pictures that are not from the web lose their URL',
    '<img src="data:text/html,x">',
    [{ tag: 'img', children: [] }],
  ],
  ['frames are removed with everything inside', '<iframe src="http://x"><b>a</b></iframe>b', ['b']],
  [
    'unknown tags are removed, but not their content',
    '<marquee>a<b>b</b></marquee>',
    ['a', { tag: 'b', children: ['b'] }],
  ],
  [
    'links to websites and phone numbers are kept',
    '<a href="https://kovan.test/a?b=1&amp;c=2">a</a><a href="tel:10086">b</a>',
    [
      { tag: 'a', href: 'https://kovan.test/a?b=1&c=2', children: ['a'] },
      { tag: 'a', href: 'tel:10086', children: ['b'] },
    ],
  ],
  [
    'styles keep their colours, but not positions or background pictures',
    '<p style="color: #F00; position:fixed; background-color:url(x)">a&nbsp;&lt;b&gt;</p>',
    [{ tag: 'p', style: { color: '#f00' }, children: ['a\u00a0<b>'] }],
  ],
  [
    'a font size of 0 is dropped, since it crashes the app on Android',
    '<p style="font-size: 0px">a<span style="font-size: 15px">b</span></p>',
    [
      {
        tag: 'p',
        children: ['a', { tag: 'span', style: { fontSize: 15, lineHeight: 22.5 }, children: ['b'] }],
      },
    ],
  ],
  [
    'tags that are never closed are kept',
    '<p>a<b>b',
    [{ tag: 'p', children: ['a', { tag: 'b', children: ['b'] }] }],
  ],
])('%s', (_, html, nodes) => {
  expect(parseHtml(html)).toEqual(nodes);
});

test.each([
  ['<p>a</p>', true],
  ['<span>a</span>', false],
  ['<a href="https://kovan.test"><b><img src="https://kovan.test/a.jpg"></b></a>', true],
])('%s is a block: %s', (html, box) => expect(isBlock(parseHtml(html)[0])).toBe(box));
