import { TestBed } from '@angular/core/testing';
import { Navigator } from '@core/navigation/navigator';
import { FileService } from '@device/file-service';
import { coreTestBed } from '../../../test/core';
import { EnlargeAndSave } from './enlarge-and-save.modal';

it('keeps the picture that was tapped, or the one that was turned to', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  const { http } = await coreTestBed();
  http.sendForBytes = async ({ url }) => ({ status: 200, data: new Blob([], { type: 'image/png' }), headers: {}, url });
  const save = vi.spyOn(TestBed.inject(FileService), 'save').mockResolvedValue(true);
  const close = vi.spyOn(TestBed.inject(Navigator), 'close').mockResolvedValue();

  const fixture = TestBed.createComponent(EnlargeAndSave);
  const images = ['pier', 'harbour', 'whiteboard'].map(name => `https://files.example/${name}.png?key=1`);
  fixture.componentRef.setInput('params', { images, index: 2 });
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const download = page.querySelector<HTMLElement>('footer button')!;

  download.click();
  await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(1));
  const deck = page.querySelector('.deck')!;
  Object.defineProperties(deck, { clientWidth: { value: 300 }, scrollLeft: { value: 0 } });
  deck.dispatchEvent(new Event('scroll'));
  download.click();
  await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(2));
  expect(save.mock.calls.map(([{ name }]) => name)).toEqual(['whiteboard.png', 'pier.png']);
});
