/** Makes elements of a page's own, each dressed in one of these styles. */
export const elementsIn =
  <Styles extends Record<string, string>>(styles: Styles) =>
  <Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: keyof Styles, text = '') => {
    const made = document.createElement(tag);
    made.style.cssText = styles[style]!;
    made.textContent = text;
    return made;
  };
