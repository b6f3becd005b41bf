using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Explains a bonus of medals. What the template writes into its texts are their formats.</summary>
public class PTokenServerBuffUI : UIEventListener
{
    /// <summary>0 for the player's own bonus, else that of all.</summary>
    public int m_Type;

    /// <summary>For the factor and the medals in all; the time that is left; the days of it; the season.</summary>
    public Text m_TipsTxt, m_DeadlineTxt;
    public Text? m_DeadlineDayTxt, m_SeasonTxt;

    /// <summary>From a factor of 1 on.</summary>
    public UIStateImage m_FactorImg;

    MedalActivityData? Buff => (m_Type == 0 ? MedalActivityInfo?.mActivityPersonal : MedalActivityInfo?.mActivityEveryOne) is { endDate: > 0 } buff
        ? buff : null;

    protected override void OnEnabled()
    {
        this.WhileShown().Every(1, 1, UpdateUI);
        UpdateUI();
        OnMedalActivityInfo(this.WhileShown().Guard(UpdateUI));
    }

    public void UpdateUI()
    {
        MedalActivityData buff = Buff ?? new();
        int left = Math.Max(buff.TimeLeft, 0);
        m_TipsTxt.FillIn(buff.multiple, buff.totalMedal);
        m_DeadlineTxt.FillIn(UITimeText.GetFormatTime(left, ""));
        m_DeadlineDayTxt.FillIn(left > 0 ? Math.Max(left / UtcTimeStamp.DAYSECOND, 1) : 0);
        m_SeasonTxt.FillIn(PlayerInfo?.season ?? 0);
        m_FactorImg.State = (int)Math.Clamp(buff.multiple - 1L, 0, m_FactorImg.m_Sprites.Count - 1);
        m_TipsTxt.Owner.SetActive(Buff != null);
        if (Buff == null) m_DeadlineTxt.Value = Localization.ActivityTooEarly;
    }

    /// <summary>Medals are won in matches.</summary>
    public void GotoCollect()
    {
        UILobby.Current?.GoHome(true);
        StartGameUI.Inst?.Show();
    }
}
