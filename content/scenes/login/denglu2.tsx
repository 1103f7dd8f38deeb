/*
 * Lays out the server choice as a base screen with three popups over it. The base stacks its parts
 * upward from the bottom edge: the id field, the chosen server, the button to enter, the agreement
 * and the notices. The popups come last in the scene, so they are drawn above all that, and each
 * names its own shield. In boxSelector the left list is built from pageCell and the right one from
 * serverCell; filling them, and linking a page to its servers, is left to the code behind the
 * scene. tabNotice starts at -1, with no tab chosen.
 */
import { colors } from "#builder/art/palette";
import { Btn, Choice, Field, Html, LoginPicture, Mark, OnDark, Popup, Small, Tabs } from "#kit";

/**
 * Common start of the three class paths used here: SrvItem for a server, SrvSecItem for a page and
 * SrvSecList for the list of pages. They are strings and not imports, so when a class is moved or
 * renamed the text must be changed by hand. The cell sizes set how much each list shows: a server
 * takes 70 + 6 = 76, so 630 holds eight and a part of the ninth, while a page takes 50 + 6 = 56,
 * so 510 holds nine.
 */
const view = "game.acg.login.view";

/** A server: its state and its name. */
const serverCell = (
  <control is={`${view}.SrvItem`} width={410} height={70}>
    <choice
      name="btnName"
      skin="ui/baseUI/kuang_row.png"
      sizeGrid="28,28,28,28"
      width={410}
      height={66}
      labelSize={26}
      labelColors={colors.brown}
    />
    <picture name="imgState" x={26} y={17} width={32} height={32} />
  </control>
);

/** A page of the server list. */
const pageCell = (
  <control is={`${view}.SrvSecItem`} width={150} height={50}>
    <Choice name="btnSrvSec" width={150} labelFont="Body" labelSize={22} />
  </control>
);

/**
 * The legend under the server list, from left to right: a picture's file name, without folder or
 * ending, and the word for it. The pair art_fu2 and 繁忙 becomes ui/denglu/art_fu2.png at 32 by 32
 * with that word beside it. The order within a pair matters, since the map takes it apart by
 * position, and both halves are plain strings that the compiler cannot tell apart. imgState in
 * serverCell has no skin of its own, so whatever sets it must use these same pictures for the
 * legend to hold.
 */
const states = [
  ["art_fu1", "流畅"],
  ["art_fu2", "繁忙"],
  ["art_fu3", "维护"],
];

/** Choosing a server before the game begins. It comes with the program, since the login shows it before other screens. */
export default (
  <scene inProgram width={750} height={1480}>
    <LoginPicture height={1480} />
    <picture var="imgAgeTips" skin="ui/common/img_year.png" x={20} y={44} mouse />
    <Btn var="btnHome" label="返回" color="blue" size="small" x={14} y={170} visible={false} />
    <Btn var="btnLogOut" label="注销" color="blue" size="small" x={14} y={230} visible={false} />
    <Mark var="btnNotice" kind="mail" x={676} y={44}>
      <OnDark text="公告" x={-11} y={62} width={80} align="center" fontSize={20} />
    </Mark>

    <vbox width={750} gap={16} align="center" pin={{ bottom: 20 }}>
      <Field
        var="inputSrvID"
        width={300}
        type="number"
        align="center"
        prompt="在此输入oldzone id"
        sample={{ visible: false }}
      />
      <box width={520} height={64}>
        <picture skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={520} height={64} />
        <picture var="imgNew" x={30} y={16} width={32} height={32} sample={{ skin: "ui/denglu/art_fu1.png" }} />
        <OnDark
          var="labName"
          x={90}
          width={270}
          height={64}
          fontSize={28}
          valign="middle"
          sample={{ text: "晨曦大陆" }}
        />
        <OnDark
          var="labSelectOthers"
          text="点击换服 》"
          x={360}
          width={150}
          height={64}
          align="center"
          valign="middle"
          color="#ffd16d"
          mouse
        />
      </box>
      <button var="btnEnterGame" skin="ui/baseUI/sbtn_red3.png" width={320} height={104}>
        <picture skin="ui/denglu/tx_ksyx.png" pin={{ centerX: 0, centerY: -4 }} />
      </button>
      <box var="boxAgreement" width={620} height={40}>
        <check var="cAgree" skin="ui/denglu/btn_gouxuan5.png" x={0} y={2} width={36} height={36} />
        <html
          var="labAgreement"
          x={48}
          y={6}
          width={572}
          height={32}
          fontSize={22}
          color="#ffffff"
          sample={{
            html: "我已详细阅读并同意<span color='#fdf5c4'>游戏用户协议</span>和<span color='#fdf5c4'>游戏隐私政策</span>",
          }}
        />
      </box>
      <picture var="imgHealthTip" skin="ui/denglu/tx_tishi1.png" />
      <picture var="imgRights" skin="ui/denglu/tx_tishi2.png" />
      <OnDark var="labQQ" width={750} fontSize={20} align="center" sample={{ text: "客服QQ：10000" }} />
    </vbox>

    <Popup var="boxSelector" shield="imgCloseSelector" close="btnCloseSelector" width={680} height={860}>
      <picture skin="ui/denglu/tx_xzfwq.png" />
      <row gap={16} align="start">
        <column width={150} gap={10}>
          <Choice var="btnCurrent" label="最近" width={150} selected />
          <Choice var="btnRec" label="推荐" width={150} />
          <control
            is={`${view}.SrvSecList`}
            var="listSrvSecs"
            width={150}
            height={510}
            spaceY={6}
            scroll="vertical"
            cell={pageCell}
          />
        </column>
        <list var="listSrvs" width={410} height={630} spaceY={6} scroll="vertical" cell={serverCell} />
      </row>
      <row gap={24}>
        {states.map(([picture, meaning]) => (
          <row gap={8}>
            <picture skin={`ui/denglu/${picture}.png`} width={32} height={32} />
            <Small text={meaning} />
          </row>
        ))}
      </row>
    </Popup>

    <Popup var="boxNotice" shield="imgCloseNotice" title="公告" close={false} height={740}>
      <Mark var="btnCloseNotice" kind="close" x={588} y={12} visible={false} />
      <Tabs var="tabNotice" selectedIndex={-1} gap={8} width={560} height={58} align="start">
        <Choice name="item0" kind="tab" label="公告" />
        <Choice name="item1" kind="tab" label="公告" />
        <Choice name="item2" kind="tab" label="公告" />
      </Tabs>
      <panel var="pNotice" width={560} height={420} scroll="vertical">
        <Html var="labNotice" x={0} y={0} width={560} sample={{ html: "欢迎来到晨曦大陆！" }} />
      </panel>
      <Btn var="btnConfirmNotice" label="确 定" />
    </Popup>

    <Popup var="boxAgeTip" shield="imgAgeTipsBg" title="适龄提示" titleVar="labAgeTitle" close={false} height={800}>
      <Mark var="btnCloseAgeTip" kind="close" x={588} y={12} visible={false} />
      <panel var="pAgeTip" width={560} height={590} scroll="vertical">
        <Html var="labAgeTip" x={0} y={0} width={560} />
      </panel>
      <Small text="点击空白处关闭" />
    </Popup>
  </scene>
);
