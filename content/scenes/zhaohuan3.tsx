/*
 * Lays out the published odds: tabs for the pools above a tray whose panel scrolls through five
 * boxes, from five stars down to one. Each box has a line of text and a grid of `chance` cells,
 * and its `var` names end in the star count, not in the position. Five boxes of 260 with four gaps
 * of 14 make 1356, more than the panel's 792, hence the scrolling.
 */
import { heroSigns } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Html, OnDark, Small, StarList, Tabs } from "#kit";

/**
 * Shared by tabs and tray; less the padding of 12 at both sides it gives the 586 of panel and
 * boxes.
 */
const width = 610;

/** A prize with its odds. */
const chance = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.summon.ChanceGrid" width={126} height={160} mouseThrough>
    <picture name="ctn" x={8} width={110} height={110} sample={{ skin: heroSigns.frames[2].skin }} />
    <icon name="icon" x={16} y={8} width={94} height={94} mouse sample={{ resID: "20104.png" }} />
    <picture name="camp" x={4} y={-4} width={36} height={42} sample={{ skin: heroSigns.flags[0].skin }} />
    <StarList name="star" size={22} y={90} pin={{ centerX: 0 }} />
    <box name="patch" x={78} y={66} width={1} height={1} />
    <OnDark name="num" x={16} y={66} width={94} align="right" />
    <Small name="oppo" y={122} width={126} align="center" color={colors.text} sample={{ text: "0.2%" }} />
  </control>
);

/** What can come of each pool, and how often. */
export default (
  <Dialog title="概率公示" height={1080} width={690}>
    <Tabs var="tabSummonPro" labels="基础,友情,高级,积分" width={width} height={66} />
    <Frame kind="tray" width={width} height={820} padding={[14, 12]}>
      <panel var="pShow" width={586} height={792} scroll="vertical">
        <vbox var="boxList" width={586} space={14}>
          {[5, 4, 3, 2, 1].map(star => (
            <box var={`boxStar${star}`} width={586} height={260}>
              <Html var={`labDesc${star}`} x={12} y={6} width={560} sample={{ html: "五星 5%" }} />
              <list
                var={`listStar${star}`}
                x={14}
                y={48}
                width={558}
                height={160}
                repeatX={4}
                spaceX={18}
                spaceY={10}
                cell={chance}
              />
            </box>
          ))}
        </vbox>
      </panel>
    </Frame>
  </Dialog>
);
