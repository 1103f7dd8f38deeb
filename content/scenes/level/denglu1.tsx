/*
 * Offers the same choice twice, as two figures and as two pills, above a name field and the button
 * that confirms. Nothing in the layout ties a figure to its pill, so the code behind the scene has
 * to keep them in step. It starts with btnMale selected.
 */
import { Btn, Field, Frame, Html, LoginPicture, Ribbon, Sign } from "#kit";

/**
 * Both figures share this size and differ in x alone: one spans -20 to 380, the other 330 to 730,
 * so they overlap by 50.
 */
const figure = { width: 400, height: 480, anchorX: 0.5, anchorY: 1 };
/**
 * The sizeGrid keeps 22 at the left and right ends unstretched, so the round ends hold their shape
 * at a width of 200.
 */
const pill = { skin: "ui/baseUI/tab_pill.png", sizeGrid: "0,22,0,22", stateNum: 2, width: 200, height: 56 };

/** A player's first steps: who he is, and how he is called. */
export default (
  <scene width={750} height={1334}>
    <LoginPicture skin="ui/common/bg_qm.png" />
    <box var="boxModel" x={0} y={170} width={750} height={500} pin={{ centerY: -190 }}>
      <picture var="imgFemale" {...figure} skin="ui/denglu/role_woman.png" x={-20} y={10} mouse />
      <picture var="imgMale" {...figure} skin="ui/denglu/role_man.png" x={330} y={10} mouse />
    </box>
    <box width={650} height={520} x={50} y={690} pin={{ centerX: 0, centerY: 290 }}>
      <Frame kind="dialog" x={0} y={24} width={650} height={496} />
      <Ribbon title="角色起名" x={115} y={0} />
      <column x={45} y={100} width={560} height={390} gap={24} align="center">
        <Html
          var="labDesc"
          width={560}
          height={76}
          align="center"
          html="亲爱的玩家："
          sample={{
            html: "<span style='font-size:26px'>灯笼上写什么名字？<br/><span color='#3b9063'>从此行走江湖！</span></span>",
          }}
        />
        <row gap={28}>
          <choice var="btnFemale" {...pill}>
            <Sign kind="female" x={83} y={11} />
          </choice>
          <choice var="btnMale" {...pill} selected>
            <Sign kind="male" x={83} y={11} />
          </choice>
        </row>
        <row gap={16}>
          <Field
            var="inputName"
            width={380}
            height={68}
            fontSize={32}
            align="center"
            prompt="请输入名字"
            promptColor="#bfaca2"
          />
          <button var="btnDice" skin="ui/baseUI/sbtn_qm.png" stateNum={1} />
        </row>
        <Btn var="btnConfirm" size="wide" label="创建角色" />
      </column>
    </box>
  </scene>
);
