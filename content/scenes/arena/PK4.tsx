/*
 * Shows a player's card, his line-up and four actions in a dialog. The line-up is drawn in two
 * layers: empty places first, then listCard over them from the same corner, 90 and 64. Place 4,
 * for example, falls in column 1 and row 1, so x is 236 and y is 192. The steps of 146 and 128
 * have to equal the size of a LineUpCell plus the list's spaceX of 40 and spaceY of 14, or the
 * cards slip off their places.
 */
import { cells, heroSigns } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, LineUpCell, OnDark, Portrait, Sign, Small, Strong } from "#kit";

/**
 * Shared by both frames and the box of actions, so their edges line up within the 690 wide dialog.
 */
const width = 590;
/** The places of the line-up, seen where nobody stands. */
const places = [0, 1, 2, 3, 4, 5].map(place => ({ x: 90 + 146 * (place % 3), y: 64 + 128 * Math.floor(place / 3) }));

/**
 * A caption and its value in one row. `var` is a reserved word and can't name a binding, so it is
 * taken out as field. The caption's 48 and the gap of 8 start the value at 56, the same x that
 * labID has in the hand-built row below, which needs room for a copy button; changing one calls
 * for changing the other.
 */
const Fact = ({ name, var: field, sample }: { name: string; var: string; sample: string }) => (
  <row gap={8}>
    <Small text={name} width={48} />
    <Strong var={field} width={200} sample={{ text: sample }} />
  </row>
);

/** Another player with his line-up, and what can be done with him. */
export default (
  <Dialog title="玩家信息" width={690} height={880}>
    <Frame kind="panel" width={width} height={196}>
      <Portrait fields icon="imgHead" frame="imgBorder" size={124} x={20} y={32} />
      <picture {...heroSigns.level} var="imgBG" x={26} y={124} width={56} height={30} sizeGrid="0,12,0,12">
        <OnDark
          var="labLev"
          x={5}
          height={30}
          valign="middle"
          fontSize={sizes.count}
          color={colors.white}
          sample={{ text: "36" }}
        />
      </picture>
      <column x={160} y={18} width={410} height={160} align="start" justify="between">
        <hbox height={36} gap={12} align="center">
          <Strong var="labName" fontSize={30} sample={{ text: "s1.慕容雪" }} />
          <Strong var="labVip" color={colors.amber} sample={{ text: "V3" }} />
        </hbox>
        <Fact name="家族" var="labClan" sample="暂无" />
        <box var="boxId" width={400} height={40}>
          <Small text="编号" y={8} />
          <Strong var="labID" x={56} y={6} sample={{ text: "10001" }} />
          <Btn
            var="btnCopy"
            label="复制"
            size="small"
            color="blue"
            x={140}
            y={1}
            width={84}
            height={36}
            labelSize={20}
          />
        </box>
        <row gap={6}>
          <Sign kind="fight" width={34} height={34} />
          <Strong var="labCP" width={260} fontSize={28} color={colors.amber} sample={{ text: "158200" }} />
        </row>
      </column>
    </Frame>
    <Frame kind="tray" width={width} height={326}>
      <Strong var="labFormat" x={24} y={20} sample={{ text: "剧情阵容" }} />
      <picture
        var="imgZhenfa"
        y={12}
        width={130}
        height={40}
        pin={{ right: 24 }}
        sample={{ skin: "ui/baseUI/bq_wzf.png" }}
      />
      {places.map(place => (
        <picture {...cells.empty} {...place} />
      ))}
      <list
        var="listCard"
        x={90}
        y={64}
        width={410}
        height={250}
        repeatX={3}
        spaceX={40}
        spaceY={14}
        cell={<LineUpCell />}
      />
    </Frame>
    <column var="boxOper" width={width} height={160} gap={18}>
      <row gap={24}>
        <Btn var="btnAdd" label="加好友" color="green" />
        <Btn var="btnPriChat" label="私 聊" color="blue" />
      </row>
      <row gap={24}>
        <Btn var="btnBlock" label="屏 蔽" color="red" />
        <Btn var="btnCha" label="切 磋" />
      </row>
    </column>
  </Dialog>
);
