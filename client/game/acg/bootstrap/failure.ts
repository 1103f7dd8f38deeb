import { page } from "#engine/host/page";
import { fontParts } from "#engine/text/measure";

/** What the first part of the font lacks, such as the words of another platform, comes with the parts behind it. */
const fonts = ["", ...fontParts].map(part => `Body${part}`).join();

const style = `
.failure { position: fixed; inset: 0; display: grid; place-items: center; background: #141a33aa; z-index: 1; }
.failure div { box-sizing: border-box; width: min(82vw, 340px); padding: 22px 20px 20px; text-align: center;
  font: 16px/1.6 ${fonts}, "Noto Sans SC", "PingFang SC", "Microsoft YaHei", sans-serif, Page; color: #87655e;
  background: linear-gradient(#fff9e6, #f3e3c3); border: 4px solid #d99a45; border-radius: 16px;
  box-shadow: 0 0 0 3px #7a4a1f, inset 0 0 0 2px #ffe7a8, 0 10px 30px #0008; }
.failure h1 { margin: 0 0 8px; font-size: 20px; color: #493333; }
.failure p { margin: 0; white-space: pre-line; text-wrap: balance; }
.failure pre { max-height: 30vh; margin: 10px 0 0; overflow: auto; font-size: 11px; text-align: left; white-space: pre-wrap; }
.failure button { margin-top: 18px; padding: 9px 34px 11px; font: inherit; font-size: 18px; font-weight: bold; line-height: 1.2; color: #fff;
  text-shadow: 0 0 3px #aa471d, 0 1px 2px #aa471d; background: linear-gradient(#ffc85c, #f08a24);
  border: 2px solid #aa471d; border-radius: 24px; box-shadow: 0 3px 0 #8a3715; outline: none; }
.failure button:disabled { filter: grayscale(0.8); }
.failure button:active { transform: translateY(2px); box-shadow: 0 1px 0 #8a3715; }`;

const RETRY = "重 试";

/** One part of the box. */
function make(parent: Element, tag: string, text: string): HTMLElement {
  const part = document.createElement(tag);
  part.textContent = text;
  parent.append(part);
  return part;
}

/**
 * Tells the player why the start can't go on, with a button that tries again; it stays until the server answers. It is made of the page itself, so that it
 * shows whatever is missing: pictures, fonts, screens or the graphics card.
 */
export function showFailure(text: string, detail = "", retry: () => void = page.reload): void {
  if (typeof document === "undefined") {
    page.alert([text, detail].filter(Boolean).join("\n"));
    return retry();
  }
  if (document.querySelector(".failure")) return;
  const shade = make(document.body, "section", "");
  shade.className = "failure";
  make(shade, "style", style);
  const box = make(shade, "div", "");
  box.setAttribute("role", "alertdialog");
  make(box, "h1", "提 示");
  make(box, "p", text);
  if (detail) make(box, "pre", detail);
  const button = make(box, "button", RETRY) as HTMLButtonElement;
  button.onclick = async () => {
    button.disabled = true;
    button.textContent = "连接中...";
    if (await page.isReachable()) {
      shade.remove();
      return retry();
    }
    button.disabled = false;
    button.textContent = RETRY;
  };
  button.focus();
}

/** Begins anew as soon as the server answers. */
export function restart(): void {
  if (!page.url.startsWith("http")) return page.reload();
  void page.isReachable().then(isThere => {
    if (isThere) page.reload();
    else showFailure("无法连接服务器\n请检查网络后重试");
  });
}
