/** Returns a function that creates DOM elements, each with one of the given inline styles. */
export const elementFactory =
  <Styles extends Record<string, string>>(styles: Styles) =>
  <Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: keyof Styles, text = '') => {
    const element = document.createElement(tag);
    element.style.cssText = styles[style]!;
    element.textContent = text;
    return element;
  };
