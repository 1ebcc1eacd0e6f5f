import { readKml } from './custom/kml.rules';
import { encodedOnce, withMap } from './widget.rules';

it.each([
  ['https://a.test/two words?x=1&y=ü', 'https://a.test/two%20words?x=1&y=%C3%BC'],
  ['https://a.test/two%20words', 'https://a.test/two%20words'],
  ['https://a.test/?share=50%', 'https://a.test/?share=50%25'],
])('reports the link %s as %s', (address, reported) => {
  expect(encodedOnce(address)).toBe(reported);
});

it('keeps the map that a drill has led to where others read it, too', () => {
  const { metadata } = withMap({ id: 1, metadata: '{"type":"map","mapCode":"custom/world"}' }, 'countries/fr');
  expect(JSON.parse(metadata as string)).toEqual({ type: 'map', mapCode: 'countries/fr' });
});

it('reads the places, routes and areas of a KML file', () => {
  const ring = (points: string) => `<LinearRing><coordinates>${points}</coordinates></LinearRing>`;
  const { places, outlines } = readKml(`<kml>
    <Placemark><name>Milan</name><Point><coordinates> 9.19,45.46,0 </coordinates></Point></Placemark>
    <Placemark><LineString><coordinates>1,2 broken 3,4</coordinates></LineString></Placemark>
    <Placemark><Polygon>${ring('0,0 9,0 9,9 0,0')}${ring('5,1 8,1 8,4')}</Polygon></Placemark>
  </kml>`);
  expect(places).toEqual([{ lat: 45.46, lng: 9.19, name: 'Milan', lines: ['Milan'] }]);
  expect(outlines.map(({ isArea, paths }) => [isArea, paths.map(path => path.length)])).toEqual([
    [true, [4, 3]],
    [false, [2]],
  ]);
});
