import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { ReplaySubject } from 'rxjs';

/** Links that lead into the app. In the browser they stand in the address: `/?link=/my-jobs`. */
@Injectable({ providedIn: 'root' })
export class Links {
  private readonly links = new ReplaySubject<string>();
  readonly opened = this.links.asObservable();

  constructor() {
    if (Capacitor.isNativePlatform()) {
      // The link that starts the app is told like any other. As the launch address it would open again at every reload.
      void import('@capacitor/app').then(({ App }) => App.addListener('appUrlOpen', ({ url }) => this.links.next(url)));
      return;
    }
    const { searchParams } = new URL(location.href);
    const link = searchParams.get('link');
    if (!link) return;
    // Whoever redirected here may have put its own arguments beside the link. None of them stays in the address.
    searchParams.delete('link');
    const rest = searchParams.toString();
    history.replaceState(null, '', location.pathname);
    this.links.next(rest ? `${link}${link.includes('?') ? '&' : '?'}${rest}` : link);
  }
}
