interface Opened {
  route?: { params?: object };
}

/** The parameters with which a screen was opened. */
export const getParams = (screen: Opened): Record<string, any> | undefined => screen.route?.params;

export const getParam = <T = any>(screen: Opened, name = '', fallback?: T): T =>
  getParams(screen)?.[name] ?? fallback;
