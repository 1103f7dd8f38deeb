/*
 * Lays out the preview of what a wish can bring: tabs for the kind of wish above a tray with a
 * scrolling panel. The panel holds two boxes, each with a line of odds over a grid of prizes,
 * drawn by the shared `chance` cell. The scene holds only places and samples.
 */
import { Dialog, Frame, Html, Tabs } from "#kit";
import { chance } from "../_chance";

/**
 * Tabs and tray share this width. The tray's padding of 12 at each side leaves the panel 610 - 24
 * = 586.
 */
const width = 610;

/** What may come of a wish, and how often. */
export default (
  <Dialog title="奖励预览" height={1080} width={690}>
    <Tabs var="tabWishType" labels="水,火,风,雷,阴阳" width={width} height={66} selectedIndex={-1} />
    <Frame kind="tray" width={width} height={820} padding={[14, 12]}>
      <panel var="pShow" width={586} height={792} scroll="vertical">
        <box var="boxList" width={586} height={560}>
          {[1, 2].map(index => (
            <box var={`box${index}`} y={(index - 1) * 270} width={586} height={260}>
              <Html var={`oppo${index}`} x={12} y={6} width={560} sample={{ html: "英雄掉落概率 10%" }} />
              <list
                var={`list${index}`}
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
        </box>
      </panel>
    </Frame>
  </Dialog>
);
