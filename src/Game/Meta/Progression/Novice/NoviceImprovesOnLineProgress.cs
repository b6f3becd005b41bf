/*
 * Shows how many keys have gathered online and counts down to the next. RefreshUI draws the model
 * and starts a tick each second; UpdateTime then rewrites the countdown, asks for new data when a
 * key is due, and stops once no more are coming. The page's own RefreshUI calls the one here when
 * the model changes, which starts the ticking again.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Keys that gather by themselves as time passes.</summary>
public class NoviceImprovesOnLineProgress : Component
{
    public Image m_Bar;
    public Text m_Time, m_Keys;
    public SceneObject m_KeyTip, m_GrowingEff, m_FullEff;

    UIScope? m_Ticking;

    public void RefreshUI()
    {
        if (NoviceImprovesInfo is not { } info) return;
        m_Bar.FillAmount = UIProgressBar.Share(info.curMagicKey, info.maxMagicKey);
        m_GrowingEff.SetActive(info.curMagicKey < info.maxMagicKey);
        m_FullEff.SetActive(info.curMagicKey >= info.maxMagicKey);
        m_Keys.Value = StringUtility.Format(Localization.NoviceOnlineCount, info.curMagicKey);
        m_KeyTip.SetActive(info.curMagicKey > 0);
        WriteTime();
        // An inactive object does not tick; OnEnabled comes through here again and starts it.
        if (!Owner.Active) return;
        m_Ticking = this.RenewScope();
        m_Ticking.Every(1, 1, UpdateTime);
    }

    public void UpdateTime()
    {
        // WriteTime answers true only when there is a model, which the next line relies on. Once
        // the time has passed, data is asked for at each tick until the model names a later time
        // or none.
        if (!WriteTime()) m_Ticking?.End();
        else if (UtcTimeStamp.Now >= NoviceImprovesInfo!.nextMagicKeyTs) ReqNoviceImprovesBasicsData();
    }

    public void OnClick()
    {
        if (NoviceImprovesInfo is not { } info) return;
        if (info.curMagicKey >= 1) this.WhileShown().Claim(Novice.Award.OnlineKeys, 0, static () => ReqNoviceImprovesBasicsData());
        else if (info.nextMagicKeyTs < 1) UILobby.Current?.ShowTips(Localization.NoviceEnergyEnded);
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.NoviceNoEnergy, Novice.TimeUntil(info.nextMagicKeyTs)));
    }

    protected override void OnEnabled() => RefreshUI();

    /// <summary>Answers whether another key is on its way.</summary>
    bool WriteTime()
    {
        if (NoviceImprovesInfo is not { } info) return false;
        // Full is tested first, so a full store whose next time is 0 reads as full and not as
        // ended.
        bool full = info.curMagicKey == info.maxMagicKey, ended = info.nextMagicKeyTs < 1;
        if (full) m_Time.Value = Localization.NoviceEnergyFull;
        else if (ended) m_Time.Value = Localization.NoviceEnergyEnded;
        else if (info.nextMagicKeyTs <= UtcTimeStamp.Now) m_Time.Value = Localization.NoviceGenerating;
        else m_Time.Value = StringUtility.Format(Localization.NoviceGeneratedIn, Novice.TimeUntil(info.nextMagicKeyTs));
        return !full && !ended;
    }
}
