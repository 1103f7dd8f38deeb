import { report } from "../report";

/** So long the page's server may take to answer, also by a slow line that brings other things too, in milliseconds. */
const patience = 20_000;

/** The page that the game runs on. Tests replace what they need. */
export const page = {
  get url(): string {
    return globalThis.location?.href ?? "";
  },
  get secure(): boolean {
    return globalThis.location?.protocol === "https:";
  },
  /** Height of the visible page, in its own pixels. */
  get clientHeight(): number {
    return globalThis.document?.documentElement.clientHeight || 667;
  },
  reload(): void {
    globalThis.location?.reload();
  },
  /** Whether the page has just been loaded anew. */
  get isReloaded(): boolean {
    const [navigation] = performance.getEntriesByType?.("navigation") ?? [];
    return (navigation as PerformanceNavigationTiming | undefined)?.type === "reload";
  },
  /** Whether the page's server answers. Without it a page that loads anew would only show the browser's own error. */
  async isReachable(): Promise<boolean> {
    if (!page.url.startsWith("http")) return true;
    const line = new AbortController();
    const end = setTimeout(() => line.abort(), patience);
    const options = { method: "HEAD", cache: "no-store", signal: line.signal } as const;
    const isThere = await fetch(page.url, options).then(
      ({ status }) => status < 500,
      () => false,
    );
    clearTimeout(end);
    return isThere;
  },
  /** The files of a part of the program that doesn't come with the page; the build has left their names there. */
  filesOf(part: string): string[] {
    const names = globalThis.document?.querySelector<HTMLMetaElement>(`meta[name="${part}"]`)?.content;
    return names ? names.split(" ").map(name => new URL(name, document.baseURI).href) : [];
  },
  open(url: string): void {
    globalThis.open?.(url, "_blank", "noopener");
  },
  goTo(url: string): void {
    globalThis.location?.assign(url);
  },
  alert(text: string): void {
    globalThis.alert?.(text);
  },
  /** Tells the page's own styles what the game shows, by a class of the whole document. */
  mark(name: string, on: boolean): void {
    globalThis.document?.documentElement.classList.toggle(name, on);
  },
  /** Puts a text on the clipboard; false when the page may not. */
  async copy(text: string): Promise<boolean> {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch {
      return copyByField(text);
    }
  },
  /** Hears of errors that nobody caught. Some come without an error object; then it is what the browser says of them. */
  onError(hear: (error: unknown) => void): void {
    globalThis.addEventListener?.("error", event => hear(event.error ?? event.message));
    globalThis.addEventListener?.("unhandledrejection", event => hear(event.reason));
  },
};

/** The way that also works on pages without a secure address. */
function copyByField(text: string): boolean {
  if (typeof document === "undefined") return false;
  const field = document.createElement("textarea");
  field.value = text;
  field.style.cssText = "position:fixed;opacity:0";
  document.body.append(field);
  field.select();
  try {
    return document.execCommand("copy");
  } catch (error) {
    report(error);
    return false;
  } finally {
    field.remove();
  }
}
