import { Injectable } from '@angular/core';

type Properties = Record<string, unknown>;

const nowhere = () => undefined;

/** Where the use of the app would be reported to. No service is connected: nothing leaves the phone. */
@Injectable({ providedIn: 'root' })
export class MixPanelService {
  readonly init: (token: string) => void = nowhere;
  readonly track: (event: string, properties?: Properties) => void = nowhere;
  readonly setPeople: (properties: Properties) => void = nowhere;
  readonly identify: (userId: string) => void = nowhere;
  readonly setUserId: (userId: string) => void = nowhere;
  readonly logEvent: (event: string, properties?: Properties) => void = event => console.log('Event::', event);
}
