import { bars, marks } from "../art/names";
import { sizes } from "../art/palette";
import { IconCell } from "./cells";
import type { Common } from "./elements";
import { Btn, Frame, OnDark, Strong } from "./parts";

// Parts of the adventure's screens.

/** How large a reward for stages is in its list. */
export const stageReward = { width: 590, height: 178 } as const;
const bar = { x: 170, y: 20, width: 250, height: 28 } as const;

/** What so many stages bring, how far the player is, and the button that gets it; with `advert` he has to watch one. */
export const StageReward = ({ advert, ...props }: Common & { advert?: boolean }) => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.combat.adventure.StageRwdCell" {...stageReward} {...props}>
    <Frame kind="row" {...stageReward} />
    <Strong name="labReqDesc" x={24} y={20} width={140} sample={{ text: "通关12关" }} />
    <bar name="prog" skin={bars.green.skin} sizeGrid={bars.green.sizeGrid} {...bar} sample={{ value: 0.75 }} />
    <OnDark name="labProg" {...bar} align="center" valign="middle" fontSize={sizes.small} sample={{ text: "9/12" }} />
    <list
      name="listItems"
      x={20}
      y={62}
      width={410}
      height={100}
      spaceX={8}
      repeatY={1}
      scroll="horizontal"
      cell={<IconCell size={94} />}
    />
    <Btn name="btnGet" label="领取" size="small" x={444} y={86} visible={false} />
    {advert && <Btn name="btnAD" label="看视频" color="red" size="small" x={444} y={86} visible={false} />}
    <Btn name="btnGoto" label="前往" color="green" size="small" x={444} y={86} />
    <box name="labGotTip" x={470} y={80} width={70} height={62} visible={false}>
      <picture {...marks.ticked} x={7} y={6} />
    </box>
  </control>
);
