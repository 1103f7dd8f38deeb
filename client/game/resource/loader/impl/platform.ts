import { findClass } from "#client/vudra/tools/classes";

/** What the loading and its screen need of the platform's adapter. */
export interface Platform {
  /** True in mini-games, whose code comes in packages of the host. */
  readonly wxApp: boolean;
  /** Whether the loading screen has a button that starts the platform's login. */
  readonly showLogin: boolean;
  /** Tells the player that there is a newer version. */
  checkUpdateGame(): void;
  loadSubpack(name: string, loaded: () => void, failed: () => void, progress: (done: SubpackProgress) => void): void;
}

interface SubpackProgress {
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
}

/** The adapter stands on the resources itself, so it is reached by its name. */
export function getPlatform(): Platform | undefined {
  const PfApi = findClass("pf.PfApi") as unknown as { getMe(): Platform } | undefined;
  return PfApi?.getMe();
}

/** Fetches a package of a mini-game's code. */
export function loadSubpack(platform: Platform, name: string, progress: (share: number) => void): Promise<void> {
  return new Promise((resolve, reject) => {
    platform.loadSubpack(
      name,
      () => resolve(),
      () => reject(new Error(`the package ${name} could not be loaded`)),
      ({ totalBytesWritten, totalBytesExpectedToWrite }) => progress(totalBytesWritten / totalBytesExpectedToWrite),
    );
  });
}
