import { fonts } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, OnDark, RedDot, Sign } from "#kit";
import { gem } from "./_mines";

/** The chapters of the gem dungeon. */
export default (
  <Dialog title="选择章节" width={690} height={1000}>
    <list
      var="listChapter"
      width={600}
      height={826}
      spaceY={12}
      scroll="vertical"
      cell={
        <control is={`${gem}.ChapterBox`} width={600} height={134} mouse>
          <picture name="bg" width={600} height={134} sample={{ skin: "ui/guanfuxuanshang/img_kuang4.png" }} />
          <OnDark name="labName" x={28} y={46} font={fonts.title} fontSize={34} sample={{ text: "第4章 蓝晶暗湖" }} />
          <box name="img" x={474} y={14} width={106} height={106} mouse>
            <IconRoom x={0} y={0} />
          </box>
          <RedDot name="tip" x={558} y={8} />
          <Frame kind="shade" name="open" width={600} height={134}>
            <Sign kind="lock" x={274} y={36} />
          </Frame>
        </control>
      }
    />
  </Dialog>
);
