const skins = ['#f6d2b8', '#e8b48f', '#c98d66', '#9c6644', '#6f4530', '#f1c5a4'];
const hairs = ['#2d2522', '#5b3a29', '#8d5a34', '#c99a55', '#3c3c46', '#a34a28'];
const shirts = ['#3460ff', '#2a9d8f', '#e76f51', '#7b5ea7', '#f4a261', '#457b9d', '#b5495b'];
const grounds = ['#dfe7ff', '#d9f0ec', '#fbe3db', '#e9e0f4', '#fdeedd', '#dce9f2'];

/** A drawn face, the same one each time for a person. */
export function portrait(id: number): string {
  const pick = (list: string[], salt: number) => list[(id * 7 + salt * 13 + ((id * salt) % 5)) % list.length];
  const skin = pick(skins, 1);
  const hair = pick(hairs, 2);
  const long = id % 3 === 0;
  const glasses = id % 5 === 0;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
  <rect width="96" height="96" fill="${pick(grounds, 4)}"/>
  ${long ? `<path d="M24 44a24 26 0 0 1 48 0v26H24z" fill="${hair}"/>` : ''}
  <path d="M14 96c2-20 16-26 34-26s32 6 34 26z" fill="${pick(shirts, 3)}"/>
  <path d="M40 60h16v12a8 8 0 0 1-16 0z" fill="${skin}"/>
  <ellipse cx="48" cy="46" rx="18" ry="21" fill="${skin}"/>
  <path d="M29 44c-2-18 8-24 19-24s21 6 19 24c-4-10-9-12-19-12s-15 2-19 12z" fill="${hair}"/>
  <circle cx="41" cy="47" r="2" fill="#2b2b33"/><circle cx="55" cy="47" r="2" fill="#2b2b33"/>
  ${glasses ? '<g fill="none" stroke="#2b2b33" stroke-width="1.5"><circle cx="41" cy="47" r="6"/><circle cx="55" cy="47" r="6"/><path d="M47 47h2"/></g>' : ''}
  <path d="M42 56q6 5 12 0" fill="none" stroke="#2b2b33" stroke-width="1.8" stroke-linecap="round"/>
</svg>`;
}
