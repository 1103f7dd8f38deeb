import { bars } from "#builder/art/names";
import { Dialog, Frame, IconRoom, RedDot, Strong, Text } from "#kit";

const cell = 86;
const prizes = [10, 20, 30, 50, 80, 100];

const PrizeCell = () => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.cardTable.CardTableRwdBox"
    width={cell}
    height={156}
    mouse
  >
    <IconRoom x={0} y={4} scale={cell / 106} />
    <Strong name="num" y={126} width={cell} align="center" sample={{ text: "20" }} />
    <RedDot name="tip" x={cell - 22} y={-2} />
  </control>
);

/** The goals of an event along a bar. */
export default (
  <Dialog title="累计奖励" width={690} height={420} align="center">
    <hbox space={4} height={34}>
      <Strong var="labCountTip" sample={{ text: "第1轮点将次数" }} />
      <Strong var="labCount" color="#bc3131" sample={{ text: "15" }} />
    </hbox>
    <Frame kind="tray" width={630} height={186}>
      <panel x={16} y={14} width={598} height={160} scroll="horizontal">
        <bar {...bars.orange} var="proVal" x={0} y={96} width={581} value={0} sample={{ value: 0.4 }} />
        <list
          var="listRwd"
          x={0}
          y={0}
          width={581}
          height={156}
          spaceX={13}
          repeatY={1}
          scroll=""
          cell={<PrizeCell />}
          sample={{ array: prizes }}
        />
      </panel>
    </Frame>
    <Text var="labTip" width={620} align="center" sample={{ text: "限定点将期间达到指定次数，可获得对应奖励" }} />
  </Dialog>
);
