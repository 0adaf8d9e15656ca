import type { AlertBase } from './AlertBase';
import type { Nothing, RouteName } from './routes';

/**
 * The packages don't know the app. Where the compiler checks them without it, this stands in its place: what they
 * read of its stores, and the screens that they lead to with what they hand over.
 */
declare module './rootStore' {
  interface Stores {
    alert: AlertBase;
    alertRepeat: AlertBase;
    club: { client: string };
    permission: {
      retry(): void;
      isUndecided(route: RouteName, params?: object): boolean;
      whenDecided(): Promise<void>;
      routeHasPermissionWithToast(route: RouteName, params?: object): boolean;
    };
    stadium: { info: { id?: number } };
    stadiumManager: { info: { user_id?: number }; token: string };
    stadiumSearch: { county_id: number; setCounty(id: number): void };
    user: { info: { id?: number; username?: string; face_photo?: string }; isLogin(): boolean };
  }
}

declare module './routes' {
  interface Screens {
    HomeTab: Nothing;
    InvitePage: Nothing;
    Login: Nothing;
    MyRedPacketPage: { packetModel: object };
    Nickname: Nothing;
    VideoPage: { url: string; videoParams: object };
    VideoRecordPage: {
      onConfirmVideo(path: string, duration: number, loading: { toastClose(): void }): unknown;
    };
    Web: { url: string };
  }
}
