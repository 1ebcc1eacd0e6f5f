/**
 * The widgets that pages use. Imported one by one: the package's own index would bring the overlays along, which the
 * first screen does not need.
 */
export { addIcons, IonIcon } from './icons';
export { IonApp } from '@ionic/angular/ion-app';
export { IonContent } from '@ionic/angular/ion-content';
export { IonNav } from '@ionic/angular/ion-nav';
export { IonRefresher } from '@ionic/angular/ion-refresher';
export { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
export { IonSpinner } from '@ionic/angular/ion-spinner';
