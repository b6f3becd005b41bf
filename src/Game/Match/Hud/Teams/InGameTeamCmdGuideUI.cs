/*
 * Shows a first tip from OnStart and a second when a command meets its cooldown; either ends in
 * CompleteGuide, which stores the guide as done so that it stays hidden later.
 */
namespace Game;

/// <summary>Explains the team's commands, in a player's first team match.</summary>
public class InGameTeamCmdGuideUI : Component
{
    public int m_GuideID;
    public Text m_TipsText;

    /// <summary>Seconds.</summary>
    public int m_ShowTime = 10;

    public void CompleteGuide()
    {
        LocalPlayerDatabase.SetGuide(m_GuideID);
        Owner.SetActive(false);
    }

    public void ShowCmdCooldownTips()
    {
        if (Owner.Active) Show(Localization.TeamCmdGuideTips2, m_ShowTime * .5f);
    }

    protected override void OnStart()
    {
        if (LocalPlayerDatabase.IsGuideComplete(m_GuideID)) Owner.SetActive(false);
        else Show(Localization.TeamCmdGuideTips1, m_ShowTime);
    }

    void Show(string tips, float seconds)
    {
        // Turns a written backslash and n into a real line break.
        m_TipsText.Value = tips.Replace("\\n", "\n");
        // Without this the first tip's timer would cut the second one short.
        this.Cancel(CompleteGuide);
        this.After(seconds, CompleteGuide);
    }
}
