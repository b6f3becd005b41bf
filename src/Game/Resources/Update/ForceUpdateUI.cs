namespace Game;

/// <summary>Tells the player of a newer version of the program.</summary>
public class ForceUpdateUI : Component, IExample
{
    public Text m_Title, m_Content;
    public Button m_UpdateButton, m_CancelButton;

    /// <summary>Empty texts leave what the template shows; without <paramref name="onCancelClicked"/> there is no way around.</summary>
    public void SetInfo(string title, string content, VoidCallback onUpdateClicked, VoidCallback? onCancelClicked)
    {
        if (title != "") m_Title.Value = title;
        if (content != "") m_Content.Value = content.Replace("<br>", "\n");
        Listen(m_UpdateButton, onUpdateClicked);
        Listen(m_CancelButton, onCancelClicked);
        m_CancelButton.Owner.SetActive(onCancelClicked != null);
    }

    static void Listen(Button button, VoidCallback? call)
    {
        button.Clicked.Clear();
        if (call != null) button.Clicked.Add(call.Invoke);
    }

    void IExample.ShowExample() => SetInfo("", "新皮肤和新地图都来了！\n更新只要一小会儿。", static () => { }, () => Owner.Get<UIPopup>()?.GoBack());
}
