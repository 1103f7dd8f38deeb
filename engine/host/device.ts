/** What the page runs on, told by the browser's name. */
export function readDevice(agent: string, touchPoints = 0) {
  // The patterns have no `g` flag, so `test` keeps no position between calls.
  const has = (pattern: RegExp): boolean => pattern.test(agent);
  const windowsPhone = has(/Windows Phone/i);
  // A Windows phone may name other systems too, so it is ruled out here and for `android`.
  const iPhone = has(/iPhone|iPod/) && !windowsPhone;
  // newer iPads give themselves out as a Mac
  const iPad = has(/iPad/) || (has(/Macintosh/) && touchPoints > 1);
  const android = has(/Android|Adr/) && !windowsPhone;
  const iOS = iPhone || iPad;
  // `mobile` and `pc` ask the same four questions, so exactly one of them is true.
  return {
    android,
    iOS,
    iPhone,
    iPad,
    windowsPhone,
    mobile: has(/Mobile/) || android || iOS || windowsPhone,
    pc: !(android || iOS || windowsPhone || has(/Mobile/)),
    safari: has(/Safari/) && !has(/Chrome|Chromium|Android/),
    weixin: has(/MicroMessenger/i),
    mqqBrowser: has(/MQQBrowser/i),
    qqBrowser: has(/\bQQBrowser/i) && !has(/MQQBrowser/i),
    mobileQQ: has(/\bQQ\/[\d.]+/i),
  };
}

export type Device = ReturnType<typeof readDevice>;

const navigatorOf = globalThis.navigator as Navigator | undefined;

/**
 * Read once, when the module loads; without a navigator it counts as a PC.
 */
export const device: Device = readDevice(navigatorOf?.userAgent ?? "", navigatorOf?.maxTouchPoints ?? 0);
