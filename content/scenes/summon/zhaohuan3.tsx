/*
 * Builds one block per star, from five down to one, and derives the ids from the number, as in
 * boxStar5, labDesc5 and listStar5. The five blocks need 5 * 260 + 4 * 14 = 1356, more than the
 * 792 of the panel, hence the scrolling.
 */
import { Dialog, Frame, Html, Tabs } from "#kit";
import { chance } from "../_chance";

/**
 * Shared by the tabs and the tray; the panel's 586 is this less the padding of 12 on both sides.
 */
const width = 610;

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
