/*
 * Builds a page with a title, buttons for home and back, a description, one field for an argument
 * and a panel of commands. The commands are a single html text in a scrolling panel, so their
 * number is not bound to a count of cells.
 */
import { Btn, Field, Frame, Html, Mark, Ribbon, Strong, Text } from "#kit";

/**
 * Two entries in the form the panel shows: one coloured span for each, with a line break between
 * them.
 */
const links = "<span color='#3b9063' size='40'>道具</span><br/><span color='#3b9063' size='40'>角色</span>";

/** Operations that the server offers to developers, a page for each branch of their tree. */
export default (
  <scene width={650} height={900} pin={{ right: 0, top: 120 }}>
    <Frame width={650} height={876} y={24} />
    <Ribbon title="传家宝" x={115} y={0} />
    <Mark kind="close" var="btnClose" x={584} y={16} />
    <column x={40} y={100} width={570} gap={12}>
      <row width={570} justify="between">
        <Strong var="labName" width={330} sample={{ text: "道具" }} />
        <row gap={10}>
          <Btn var="btnHome" label="首页" size="small" color="blue" />
          <Btn var="btnBack" label="返回" size="small" color="green" />
        </row>
      </row>
      <Text var="txtDesc" width={570} height={64} wordWrap sample={{ text: "说出你的愿望！！！" }} />
      <Field align="center" var="inpArg" width={570} prompt="参数" />
      <Frame kind="tray" width={570} height={520}>
        <panel var="pCmdList" x={20} y={14} width={530} height={492} scroll="vertical">
          <Html var="htmlContent" x={0} y={0} width={520} leading={10} sample={{ html: links }} />
        </panel>
      </Frame>
    </column>
  </scene>
);
