/*
 * Stacks the player's profile, his record, his city and the sound settings in one dialog. Province
 * and city each consist of two parts: a `Chosen` field in the flow and a hidden `Choices` list
 * that opens over whatever lies beneath. The lists are declared last so that they are drawn above
 * the sound settings and buttons they cover. Their places are written out by hand: two fields of
 * 210 with a gap of 40 take 460, centred in 690 they start at 115 and 365. Changing the fields'
 * width or gap, or the height of anything above them, means moving the lists as well.
 */
import { marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, Mark, RedDot, Strong, Text } from "#kit";

/** A value with its name in front. */
const Fact = ({ name, var: field, sample, ...props }: { name: string; var: string; sample: string; y?: number }) => (
  <row gap={10} {...props}>
    <Text text={name} width={76} />
    <Strong var={field} sample={{ text: sample }} />
  </row>
);

/**
 * A checkbox with its label. The var names the checkbox and not the row, so the ticked state is
 * read straight from it. Width and height stand after the spread of `marks.check` so that 42 wins
 * over any size given there.
 */
const Tick = ({ var: name, text }: { var: string; text: string }) => (
  <row gap={10} width={150}>
    <check var={name} {...marks.check} width={42} height={42} />
    <Text text={text} />
  </row>
);

/** What was chosen of a list that opens below. */
const Chosen = ({ var: name, arrow, text }: { var: string; arrow: string; text: string }) => (
  <picture skin="ui/baseUI/img_srk.png" sizeGrid="20,20,20,20" width={210} height={52}>
    <Text var={name} x={16} y={0} width={140} height={52} valign="middle" mouse sample={{ text }} />
    <Mark var={arrow} kind="drop" x={162} y={12} width={38} height={28} />
  </picture>
);

/**
 * The list that opens under a `Chosen` field. `var` names the frame, which is what gets shown and
 * hidden, and `list` names the list inside it, which gets the entries. The list is 264 - 2 * 10 =
 * 244 high, so five rows of 48 fit in 240 and a sixth has to be scrolled to. Entries are objects
 * whose key `name` matches the name of the cell's text; that is why the sample turns plain strings
 * into `{ name }`.
 */
const Choices = ({ var: name, list, x, sample }: { var: string; list: string; x: number; sample: string[] }) => (
  <Frame var={name} kind="row" x={x} y={572} width={210} height={264} visible={false}>
    <list
      var={list}
      x={8}
      y={10}
      width={194}
      height={244}
      scroll="vertical"
      cell={
        <box width={194} height={48}>
          <Text name="name" x={14} width={166} height={48} valign="middle" />
        </box>
      }
      sample={{ array: sample.map(name => ({ name })) }}
    />
  </Frame>
);

/** The player himself: his looks, his name, where he stands, and how the game sounds to him. */
export default (
  <Dialog title="个人信息" width={690} height={870}>
    <Frame kind="panel" width={610} height={250}>
      <picture skin="ui/baseUI/icon.png" x={24} y={22} width={106} height={106} />
      <icon var="imgIcon" x={31} y={29} width={92} height={92} mouse sample={{ resID: "head_nzj.png" }} />
      <icon var="imgPortBorder" x={18} y={16} width={118} height={118} sample={{ resID: "txk_1.png" }} />
      <RedDot var="imgTipHead" x={116} y={12} />
      <Btn var="btnChange" size="small" color="green" label="更换" x={15} y={176} />
      <column x={156} y={18} width={330} height={214} align="start" justify="between">
        <hbox gap={14} align="center">
          <Strong var="labName" fontSize={30} sample={{ text: "s1.慕容雪" }} />
          <Strong var="labVIPLev" color={colors.amber} sample={{ text: "V3" }} />
        </hbox>
        <Fact name="等级" var="labLev" sample="36" />
        <Fact name="家族" var="labGuild" sample="暂无" />
        <Fact name="服务器" var="labSrv" sample="s1 晨曦" />
        <Fact name="编号" var="labID" sample="51539608553" />
      </column>
      <box var="boxModel" x={540} y={170} width={1} height={1} />
      <Btn var="btnRename" size="small" label="改名" x={342} y={58} />
      <Btn var="btnCopy" size="small" color="blue" label="复制" x={470} y={192} />
    </Frame>
    <Frame kind="tray" width={610} height={76} direction="row" justify="around">
      <row gap={10}>
        <Text text="竞技场排名" />
        <Strong var="labArenaRank" sample={{ text: "暂无" }} />
      </row>
      <hbox gap={10}>
        <Text text="切磋战绩" />
        <Strong var="labWin" color={colors.good} sample={{ text: "12胜" }} />
        <Strong var="labLose" color="#bc3131" sample={{ text: "3负" }} />
      </hbox>
    </Frame>
    <Heading title="同 城" />
    <row gap={40}>
      <Chosen var="labProvince" arrow="btnArrow1" text="广东" />
      <Chosen var="labCity" arrow="btnArrow2" text="请选择" />
    </row>
    <Heading title="声 音" />
    <row gap={90}>
      <Tick var="checkMusic" text="音乐" />
      <Tick var="checkEffect" text="音效" />
    </row>
    <row gap={48} height={90}>
      <Btn var="btnSet" label="切换账号" color="blue" />
      <Btn var="btnCode" label="礼包码" color="green" />
    </row>
    <Choices var="imgProvince" list="listProvince" x={115} sample={["广东", "广西", "海南", "重庆", "四川"]} />
    <Choices var="imgCity" list="listCity" x={365} sample={["广州", "深圳"]} />
  </Dialog>
);
