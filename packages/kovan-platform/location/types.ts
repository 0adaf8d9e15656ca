export interface Position {
  lng: number;
  lat: number;
}

export interface Location {
  /**
   * Resolves to the position in GCJ-02, the coordinates of Chinese maps. They differ from GPS by up to a few
   * hundred metres.
   */
  current(): Promise<Position>;
}
