import { CapacitorHttp } from '@capacitor/core';
import { type Coords, type DoneCallback, TileLayer, type TileLayerOptions } from 'leaflet';

/** The web view of an iPhone does not say which site asks for a picture, and map servers refuse that: here the phone itself asks. */
export class PhoneTiles extends TileLayer {
  constructor(address: string, options: TileLayerOptions, private readonly site: string) {
    super(address, options);
  }

  protected override createTile(coords: Coords, done: DoneCallback): HTMLElement {
    const tile = document.createElement('img');
    tile.alt = '';
    tile.onload = () => done(undefined, tile);
    const request = { method: 'GET', url: this.getTileUrl(coords), headers: { Referer: this.site }, responseType: 'blob' } as const;
    CapacitorHttp.request(request).then(
      ({ headers, data }) => (tile.src = `data:${headers['content-type']};base64,${data}`),
      (error: Error) => done(error, tile),
    );
    return tile;
  }
}
