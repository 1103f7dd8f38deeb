import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, Ribbon, Shield } from "#kit";

/** The box that asks and tells, over everything else. Its height follows the message. */
export default (
  <scene atLogin width={750} height={1334} mouseThrough>
    <Shield var="imgAdptBg" />
    <box var="boxWindow" x={50} y={460} width={650} height={390} pin={{ centerX: 0, centerY: -40 }}>
      <Frame kind="dialog" x={0} y={24} width={650} height={366} pin={{ top: 24, bottom: 0 }} />
      <Ribbon title="提示" var="labTitle" x={115} y={0} />
      <vbox var="boxBody" x={45} y={132} width={560} gap={44} align="start">
        <box var="boxContent" width={560} height={30}>
          <html
            var="labDesc"
            x={0}
            y={0}
            width={560}
            fontSize={28}
            color={colors.text}
            align="center"
            wordWrap
            leading={10}
            sample={{ html: "是否花费<span color='#bc3131'>500元宝</span>购买一次挑战？" }}
          />
        </box>
        <row var="boxComp" width={560} justify="around">
          <Btn var="btnCancel" label="取 消" color="green" />
          <Btn var="btnConfirm" label="确 定" />
        </row>
        <Html
          var="htmlDesc"
          width={560}
          align="center"
          sample={{ html: "每日<span color='#3b9063'>0点</span>重置次数" }}
        />
      </vbox>
    </box>
    <input var="inputTexs" visible={false} x={0} y={0} width={10} height={10} />
  </scene>
);
