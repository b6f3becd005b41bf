using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Takes the player's suggestions to the makers, and leads to the form for a purchase that never arrived.</summary>
public class AdviceUI : UIEventListener
{
    public InputField m_Advice;

    /// <summary>They keep their own words where the servers have none.</summary>
    public Text m_Title, m_Content, m_Content2;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnNoticeChanged, UpdateContent);
        if (NoticeInfo == null) RefreshNotice();
        UpdateContent();
    }

    public void UpdateContent()
    {
        if (NoticeInfo is not { } notice) return;
        foreach ((Text text, string? words) in new[] { (m_Title, notice.adviceTitle), (m_Content, notice.adviceContent), (m_Content2, notice.adviceContent2) })
            if (!string.IsNullOrEmpty(words)) text.Value = words;
    }

    public void SubmitAdvice()
    {
        if (m_Advice.Value.Trim() is not { Length: > 0 } advice) UILobby.Current?.ShowTips(Localization.TipsAdviceEmpty);
        else Opening.Once(() => LocalPlayerDatabase.SubmitAdvice(advice, () =>
        {
            m_Advice.Value = "";
            UILobby.Current?.ShowTips(Localization.TipsAdviceSent);
            Owner.Get<UIPage>()?.GoBack();
        }));
    }

    public void OnFeedback() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.IOSRechargeFeedback);
}
