export interface Position {
  lng: number;
  lat: number;
}

export interface Location {
  /** In the coordinates of Chinese maps (GCJ-02), which lie up to some hundred metres beside those of GPS. */
  current(): Promise<Position>;
}
