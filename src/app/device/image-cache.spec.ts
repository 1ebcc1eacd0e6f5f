import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { Http } from '@core/server/http';
import { coreTestBed } from '../../test/core';
import { ImageCache } from './image-cache';
import { copyPath } from './picture-store';

const files = vi.hoisted(() => new Map<string, string>());
vi.mock('@capacitor/filesystem', () => ({
  Filesystem: {
    stat: async ({ path }: { path: string }) => {
      if (!files.has(path)) throw new Error('No such file');
      return { uri: path };
    },
    writeFile: async ({ path, data }: { path: string; data: string }) => {
      files.set(path, data);
      return { uri: path };
    },
  },
  Directory: { Cache: 'CACHE' },
}));

@Component({
  imports: [ImageCache],
  template: `<img imageCache alt="" [cache]="address()" (failed)="failures = failures + 1" />`,
})
class Picture {
  readonly address = signal('https://files.example/7/photo.jpg?key=1');
  failures = 0;
}

describe('pictures', () => {
  const asked: string[] = [];

  beforeEach(async () => {
    await coreTestBed();
    files.clear();
    asked.length = 0;
    vi.spyOn(Capacitor, 'convertFileSrc').mockImplementation(path => `local:${path}`);
    vi.spyOn(TestBed.inject(Http), 'sendForBytes').mockImplementation(async ({ url }) => {
      asked.push(url);
      if (url.includes('gone')) throw new Error('404');
      return { status: 200, data: new Blob(['ABC']), headers: {}, url };
    });
  });

  afterEach(() => vi.restoreAllMocks());

  const show = async () => {
    const fixture = TestBed.createComponent(Picture);
    const source = async () => {
      await fixture.whenStable();
      await vi.waitFor(() => expect(image.getAttribute('src')).toBeTruthy());
      return image.getAttribute('src');
    };
    const image = (fixture.nativeElement as HTMLElement).querySelector('img')!;
    return { picture: fixture.componentInstance, image, source };
  };

  it('are copied to a phone once, whatever their address carries behind them', async () => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    const { picture, source } = await show();
    const copy = 'local:pictures/https___files.example_7/photo.jpg';
    expect(await source()).toBe(copy);
    picture.address.set('https://files.example/7/photo.jpg?key=2');
    expect(await source()).toBe(copy);
    expect(asked).toHaveLength(1);
    picture.address.set('https://files.example/8/photo.jpg');
    await vi.waitFor(async () => expect(await source()).toContain('_8/photo.jpg'));
  });

  it('are shown from where they are when no copy can be made or read', async () => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    const { picture, image, source } = await show();
    await source();
    image.dispatchEvent(new Event('error'));
    expect(await source()).toBe('https://files.example/7/photo.jpg?key=1');
    expect(picture.failures).toBe(0);
    image.dispatchEvent(new Event('error'));
    expect(picture.failures).toBe(1);
    picture.address.set('https://files.example/gone.jpg');
    await vi.waitFor(async () => expect(await source()).toBe('https://files.example/gone.jpg'));
  });

  it('come straight from the server in a browser', async () => {
    const { source } = await show();
    expect(await source()).toBe('https://files.example/7/photo.jpg?key=1');
    expect(asked).toEqual([]);
  });

  it('keep their names as far as a file can be called so', () => {
    expect(copyPath('https://files.example/a/photo (1).png?x=1')).toBe('pictures/https___files.example_a/photo _1_.png');
  });
});
