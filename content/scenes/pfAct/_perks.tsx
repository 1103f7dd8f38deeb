import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Frame, Html, IconCell } from "#kit";

const perks = "gamePlay.proxys.renderImpl.sysImple.Managers.pfAct";

export const perkRow = { width: 640, height: 170 };
/** Where the button stands, and what is written over it. */
export const perkButton = { x: 468, width: 156 };

/** Where the player stands with all of them, beside a picture of what they bring. */
export const PerkHead = ({ icon, children }: { icon: number; children: Children }) => (
  <Frame kind="tip" width={perkRow.width} height={124}>
    <picture skin={`icon/${icon}.png`} x={22} y={14} width={96} height={96} />
    {children}
  </Frame>
);

/** What is to be done on the platform, what it brings, and the button that claims it. */
export const PerkRow = ({ is, children, ...props }: Common & { is: string; children?: Children }) => (
  <control is={`${perks}.${is}`} {...perkRow} {...props}>
    <Frame kind="row" {...perkRow} />
    <Html name="labReqDesc" x={24} y={16} width={430} sample={{ html: "直播30分钟" }} />
    <list name="listItem" x={20} y={52} width={430} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    {children}
    <Btn name="btnOper" label="领取" color="red" {...perkButton} y={72} height={64} />
  </control>
);
