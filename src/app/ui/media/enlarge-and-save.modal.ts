/*
 * Shows the pictures side by side in a deck that scrolls, with currentIndex as the link between
 * scrolling and saving. Scrolling writes the index, a change of the deck's size scrolls back to
 * it, and download takes the picture it points to. The modal closes by itself only after a picture
 * has been saved.
 */
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { close, downloadOutline } from 'ionicons/icons';
import { UserUtils } from '@core/display/user-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { Http } from '@core/server/http';
import { TextPipe } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { ImageCache } from '@device/image-cache';
import { pictureName } from './files.rules';
import { Zoom } from './zoom';

addIcons({ close, downloadOutline });

/** Pictures over the whole screen, to turn over, enlarge and keep. */
@Component({
  selector: 'enlarge-and-save',
  imports: [ImageCache, IonContent, IonIcon, TextPipe, Zoom],
  templateUrl: './enlarge-and-save.modal.html',
  styleUrl: './enlarge-and-save.modal.css',
})
export class EnlargeAndSave {
  readonly params = input<{ images: string[]; index?: number }>({ images: [] });

  protected readonly closeWith = closer();
  private readonly fileService = inject(FileService);
  private readonly http = inject(Http);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly userUtils = inject(UserUtils);
  private readonly deck = viewChild.required<ElementRef<HTMLElement>>('deck');

  protected readonly images = computed(() => this.params().images.map(image => this.userUtils.getImagePath(image)));
  /**
   * Follows the scrolling, and starts again at the given index when new params arrive.
   */
  protected readonly currentIndex = linkedSignal(() => this.params().index ?? 0);

  constructor() {
    const destroyRef = inject(DestroyRef);
    // The deck can be read only once the template has been rendered; in the constructor itself the
    // required query would throw.
    afterNextRender(() => {
      const deck = this.deck().nativeElement;
      // The deck has no width before it is shown, and another one when the phone is turned.
      const observer = new ResizeObserver(() => deck.children[this.currentIndex()]?.scrollIntoView({ behavior: 'instant' }));
      observer.observe(deck);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  protected turned() {
    const { scrollLeft, clientWidth } = this.deck().nativeElement;
    // From right to left scrollLeft is negative, hence the absolute value. 800 over a width of 390
    // is 2.05, so the third picture. Without a width the division would give no usable index.
    if (clientWidth) this.currentIndex.set(Math.round(Math.abs(scrollLeft) / clientWidth));
  }

  protected async download() {
    const url = this.images()[this.currentIndex()];
    const isSaved = await this.reusableUtils.during(async () => {
      const { data } = await this.http.sendForBytes({ method: 'GET', url });
      // The type that came with the bytes, not the address alone, goes into the name.
      return this.fileService.savePicture({ name: pictureName(url, data.type), type: data.type, data });
    });
    // Without a saved picture the modal stays open, so the user can try again.
    if (isSaved) await this.closeWith();
  }
}
