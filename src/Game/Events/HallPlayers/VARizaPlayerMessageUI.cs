/*
 * Show opens the popup from its template and SetInfo fills it. A number that is already known
 * locks the field and puts the button in its Registered state; an empty one leaves both open for
 * typing. Submit sends what was typed, and only an answer with result 0 reaches the caller's
 * callback and closes the popup.
 */
using GameMessages;

namespace Game;

/// <summary>Asks for the player's number, which can't be changed afterwards.</summary>
public class VARizaPlayerMessageUI : UIEventListener, IExample
{
    public enum Number { Send, Registered }

    public InputField m_Input;
    public UIState<Number> m_Submit;

    ObjectCallback<string>? OnQQSubmited;

    public static void Show(VARizaPlayerMessageUI template, string? qq, ObjectCallback<string> callback) =>
        UILobby.Show<VARizaPlayerMessageUI>(template.Owner)?.SetInfo(qq ?? "", callback);

    public void Submit()
    {
        string number = m_Input.Value;
        if (number == "") UILobby.Current?.ShowTips("请输入正确的QQ号");
        else Opening.OnceForPlayer(new HttpRequestVARizaPlayerSubmitQQ { qq = number }, answer =>
        {
            UILobby.Current?.ShowTips(answer.result == 0 ? "QQ上传成功！" : "请输入正确的QQ号");
            if (answer.result != 0) return;
            // Passes on the number that was sent, not what the field holds when the answer comes.
            OnQQSubmited?.Invoke(number);
            Owner.Get<UIPopup>()?.GoBack();
        });
    }

    void SetInfo(string qq, ObjectCallback<string>? callback)
    {
        m_Input.Value = qq;
        m_Input.Interactable = qq == "";
        m_Submit.State = qq == "" ? Number.Send : Number.Registered;
        OnQQSubmited = callback;
    }

    void IExample.ShowExample() => SetInfo("", null);
    IEnumerable<ExampleState> IExample.States => [new("registered", () => SetInfo("123456789", null))];
}
