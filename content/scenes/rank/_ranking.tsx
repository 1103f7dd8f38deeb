import { Choice, Frame, RedDot, Tabs } from "#kit";

export const width = 690;

/** A page's part that changes with the tab. */
export const whole = { x: 0, y: 0, width: 750, height: 1334, mouseThrough: true, pin: { top: 0, bottom: 0 } } as const;

/** Where the list of a ranking stands, between the first three and the player's own place. */
const tray = { x: 30, y: 600, width, height: 508, pin: { top: 600, bottom: 226 } } as const;
export const list = {
  x: tray.x + 10,
  y: tray.y + 12,
  width: width - 20,
  height: tray.height - 24,
  spaceY: 8,
  scroll: "vertical",
  nothing: "虚位以待，还没有人上榜",
  pin: { top: tray.pin.top + 12, bottom: tray.pin.bottom + 12 },
} as const;
export const own = { x: 30, y: 1118, width, pin: { bottom: 116 } } as const;

/** The ground of the list. */
export const Tray = () => <Frame kind="tray" {...tray} />;

interface Tab {
  label: string;
  dot?: string;
}

/** The rankings of a group. */
export const RankTabs = ({ var: name, tabs, visible }: { var: string; tabs: readonly Tab[]; visible?: boolean }) => {
  const gap = 6;
  const tab = Math.floor((width - gap * (tabs.length - 1)) / tabs.length);
  return (
    <Tabs var={name} x={30} y={108} gap={gap} width={width} height={58} selectedIndex={-1} visible={visible}>
      {tabs.map(({ label, dot }, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          {dot && <RedDot var={dot} x={tab - 24} y={-6} />}
        </Choice>
      ))}
    </Tabs>
  );
};
