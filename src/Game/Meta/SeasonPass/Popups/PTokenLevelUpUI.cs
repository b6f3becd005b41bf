/*
 * Shows the level it is handed with the badge of the player's pass, and on confirmation closes
 * itself before it runs the caller's callback, which may turn to the awards.
 */
using GameMessages;

namespace Game;

/// <summary>Celebrates a new level of the season pass.</summary>
public class PTokenLevelUpUI : Component, IConfirmDialog, IExample
{
    public Text m_LevelTxt;
    public UIState<PTokenPanelInfosNew.Shield> m_Badge;

    VoidCallback? m_OnSuccess;

    /// <summary>The data is the level.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        int level = info.Data as int? ?? 1;
        m_OnSuccess = info.OnSuccess;
        m_Badge.State = PTokenPanelInfosNew.LevelState;
        m_LevelTxt.Value = $"{level}";
        // More digits are drawn smaller: 9 at 2, 12 at 1.5, 100 at 1.
        m_LevelTxt.Owner.Scale = new(level < 10 ? 2 : level < 100 ? 1.5f : 1);
    }

    public void OnSuccess()
    {
        Owner.Get<UIPopup>()!.GoBack();
        m_OnSuccess.Raise();
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.PTokenLevelUpUI, 12, null, null, null));
}
