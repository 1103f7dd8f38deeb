interface Outcome {
  success?(): void;
  fail?(): void;
}

/** What all hosts of mini-games offer. */
export interface MiniGameHost {
  showToast(toast: { title: string; icon: "none"; mask?: boolean; duration?: number }): void;
  setClipboardData(copied: { data: string } & Outcome): void;
  onError(hear: (error: { message: string; stack?: string }) => void): void;
}

/** From where in the messenger the game was opened, and with what. */
export interface Launch {
  scene: number;
  query: { readonly [key: string]: string };
}

export interface RewardedVideo {
  show(): Promise<void>;
  load(): Promise<void>;
  onClose(hear: (result: { isEnded: boolean }) => void): void;
}

interface Updates {
  onCheckForUpdate(hear: (answer: { hasUpdate: boolean }) => void): void;
  onUpdateReady(hear: () => void): void;
  onUpdateFailed(hear: () => void): void;
  /** Starts the game anew, in its new version. */
  applyUpdate(): void;
}

interface Loaded {
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
}

/** The mini-games of a messenger. */
export interface Messenger extends MiniGameHost {
  getLaunchOptionsSync(): Launch;
  /** The player comes back to the game. */
  onShow(hear: (launch: Launch) => void): void;
  getSystemInfoSync(): { safeArea?: { top: number }; AppPlatform?: string };
  hideToast(): void;
  showModal(box: { title: string; content: string; showCancel: boolean; success(): void }): void;
  getUpdateManager?(): Updates;
  loadSubpackage(files: { name: string } & Outcome): { onProgressUpdate(hear: (done: Loaded) => void): void };
  createRewardedVideoAd(video: { adUnitId: string }): RewardedVideo;
  /** What the player's friends see of him. */
  setUserCloudStorage(values: { KVDataList: { key: string; value: string }[] }): void;
  exitMiniProgram(): void;
  /** Newer hosts only. */
  restartMiniProgram?(): void;
}

/** Quick games, which stand on the device's desktop like apps. */
export interface QuickGameHost extends MiniGameHost {
  getSystemInfoSync(): { statusBarHeight: number };
  hasShortcutInstalled(question: { success(installed: number | boolean): void }): void;
  installShortcut(wish: Outcome): void;
  exitApplication(): void;
}

declare global {
  // each is there in its own host
  var wx: Messenger;
  var qq: Messenger;
  var qg: QuickGameHost;
}
