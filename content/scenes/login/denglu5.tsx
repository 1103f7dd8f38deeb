import { Btn, Field, LoginPicture, LoginWindow, Small } from "#kit";

/** A field with a mark that tells whether what was typed will do. */
const Entry = ({ field, tip, prompt, secret }: { field: string; tip: string; prompt: string; secret?: boolean }) => (
  <row width={560} gap={14} justify="center">
    <box width={44} height={10} />
    <Field var={field} width={400} align="center" prompt={prompt} type={secret ? "password" : "text"} />
    <check var={tip} skin="ui/denglu/check_tip.png" width={44} height={44} />
  </row>
);

/** A guest becomes an account, which he can use on every device. */
export default (
  <scene atLogin width={750} height={1334}>
    <LoginPicture />
    <LoginWindow title="帐号注册" height={490}>
      <Entry field="inID" tip="checkIDTip" prompt="请输入帐号" />
      <Small text="输入8-12位数字或大小写字母" />
      <Entry field="inPwd" tip="checkPwdTip" prompt="请输入密码" secret />
      <Entry field="inPwdAgain" tip="checkPwdAgainTip" prompt="请确认密码" secret />
      <row gap={40}>
        <Btn var="btnReturn" color="green" label="返回" />
        <Btn var="btnRegNBind" label="注册并绑定" />
      </row>
    </LoginWindow>
  </scene>
);
