/** Staff positions, in the picker's order. The servers store the `text`. `color` is legible on white. */
export const positions = [
  { text: '店长', edge: '#FF7D4D', color: 'brandText' },
  { text: '店员', edge: '#108EE9', color: 'info' },
  { text: '其他员工', edge: '#0BA194', color: 'success' },
];
