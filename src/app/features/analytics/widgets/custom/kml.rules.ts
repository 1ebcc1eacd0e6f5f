/** The places of a KML file: each point, and the corners of each line and area. */
export function placesOf(kml: string): { lat: number; lng: number; lines: string[] }[] {
  const file = new DOMParser().parseFromString(kml, 'application/xml');
  return Array.from(file.getElementsByTagName('Placemark')).flatMap(mark => {
    const texts = (tag: string) => Array.from(mark.getElementsByTagName(tag), ({ textContent }) => textContent?.trim() ?? '');
    const lines = [...texts('name'), ...texts('description')];
    return [...new Set(texts('coordinates').flatMap(list => list.split(/\s+/)))]
      .map(point => point.split(',').map(parseFloat))
      .filter(([lng, lat]) => Number.isFinite(lng) && Number.isFinite(lat))
      .map(([lng, lat]) => ({ lat, lng, lines }));
  });
}
