import { OneSignal, type NotificationClickEvent, type NotificationWillDisplayEvent } from '@/platform/push';
import { checkDev } from '../apis/environment';
import { getNotificationData, wholeNumber, type PushNotification } from './pushNotification';

export type PushListeners = {
  onForegroundNotification?: (notification: PushNotification) => void;
  onNotificationClick?: (notification: PushNotification) => void;
};

export type PushDeviceInfo = {
  /** The id of the push subscription; missing until the service has assigned one. */
  deviceId?: string;
  pushToken?: string;
  isSubscribed: boolean;
  onesignalId?: string;
};

const REMEMBERED_IDS = 100;
/** Milliseconds that the service needs until its subscription belongs to the person who logs in. */
const LOGIN_SETTLES = 500;

export class OneSignalService {
  /** Read at each event, so that they can be replaced without new listeners. */
  currentHandlers: PushListeners | undefined;

  private isSetUp = false;
  private foreground: ((event: NotificationWillDisplayEvent) => void) | undefined;
  private click: ((event: NotificationClickEvent) => void) | undefined;
  private registration: symbol | undefined;
  /** The latest foreground notifications, oldest first: the service may deliver one twice. */
  private seenIds = new Set<string>();

  get isSetupDone(): boolean {
    return this.isSetUp;
  }

  /** Listens with these instead of the earlier listeners. Returns a function that stops listening. */
  setupEventListeners(listeners: PushListeners): () => void {
    const registration = (this.registration = Symbol());
    this.removeEventListeners();
    this.currentHandlers = listeners;
    if (listeners.onForegroundNotification) {
      this.foreground = (event) => this.receive(event);
      OneSignal.Notifications.addEventListener('foregroundWillDisplay', this.foreground);
    }
    if (listeners.onNotificationClick) {
      this.click = ({ notification }) => {
        if (registration === this.registration)
          this.currentHandlers?.onNotificationClick?.(notification as PushNotification);
      };
      OneSignal.Notifications.addEventListener('click', this.click);
    }
    this.isSetUp = true;
    return () => this.removeEventListeners();
  }

  updateEventListeners(listeners: PushListeners): void {
    this.setupEventListeners(listeners);
  }

  hasActiveListeners(): boolean {
    return !!this.foreground || !!this.click;
  }

  removeEventListeners(): void {
    if (!this.hasActiveListeners()) return;
    if (this.foreground) OneSignal.Notifications.removeEventListener('foregroundWillDisplay', this.foreground);
    if (this.click) OneSignal.Notifications.removeEventListener('click', this.click);
    this.foreground = this.click = this.currentHandlers = undefined;
    this.isSetUp = false;
  }

  private receive(event: NotificationWillDisplayEvent): void {
    // The app shows its own toast.
    event.preventDefault();
    const notification = event.getNotification() as PushNotification;
    const { notificationId } = notification;
    if (this.seenIds.has(notificationId)) return;
    this.seenIds.add(notificationId);
    if (this.seenIds.size > REMEMBERED_IDS) this.seenIds.delete([...this.seenIds][0]!);
    this.currentHandlers?.onForegroundNotification?.(notification);
  }

  async loginUser(userId: string | number): Promise<void> {
    const externalId = (await checkDev()) === 'PRODUCTION' ? String(userId) : `dev_${userId}`;
    OneSignal.User.pushSubscription.optIn();
    OneSignal.login(externalId);
    await new Promise((done) => setTimeout(done, LOGIN_SETTLES));
  }

  /** Stops the pushes for the person who signs out, and clears those already shown. */
  async logoutUser(): Promise<void> {
    OneSignal.User.pushSubscription.optOut();
    OneSignal.logout();
    OneSignal.Notifications.clearAll();
  }

  async getDeviceInfo(): Promise<PushDeviceInfo | null> {
    try {
      const { pushSubscription } = OneSignal.User;
      const isSubscribed = await pushSubscription.getOptedInAsync();
      const deviceId = (await pushSubscription.getIdAsync()) ?? undefined;
      const pushToken = (await pushSubscription.getTokenAsync()) ?? undefined;
      const onesignalId = (await OneSignal.User.getOnesignalId()) ?? undefined;
      return { deviceId, pushToken, isSubscribed, onesignalId };
    } catch {
      return null;
    }
  }

  /** Asks the person for permission. If the system no longer asks, offers to open the phone's settings. */
  async requestPermission(): Promise<boolean> {
    try {
      return await OneSignal.Notifications.requestPermission(true);
    } catch {
      return false;
    }
  }

  async hasPermission(): Promise<boolean> {
    try {
      return await OneSignal.Notifications.getPermissionAsync();
    } catch {
      return false;
    }
  }

  getNotificationData = getNotificationData;

  parseTargetType = (notification: PushNotification) => wholeNumber(getNotificationData(notification).targetType);
}

export const oneSignalService = new OneSignalService();
