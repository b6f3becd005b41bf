using static Game.GuideType;
using static Game.NewPlayerGuideManager;

namespace Game;

/// <summary>Tells a new player at the start button what the next match will open.</summary>
public class StartGameNewPlayerGuide : Component
{
    [OutlivesLogin] static StartGameNewPlayerGuide? s_Inst;
    public static StartGameNewPlayerGuide? Inst => s_Inst.IfAlive();

    /// <summary>In place of the hints of the grades 1 and 3 while there are tasks.</summary>
    public static string ReplaceTips1 => Localization.StartHintTasks;
    public static string ReplaceTips2 => Localization.StartHintKills;

    /// <summary>A hint for each grade from 0 on, at least seven.</summary>
    public string[] m_TipsText = [];
    public Text[] m_Tips = [];
    public SceneObject?[] m_GuideObjs = [];

    /// <summary>Also writes the hint. At some grades it waits until another guide is over.</summary>
    public bool NeedShow()
    {
        if (LocalPlayerDatabase.PlayerInfo?.publicInfo is not { grade: >= 0 and var grade } || grade >= m_TipsText.Length) return false;
        foreach (Text tip in m_Tips) tip.Value = Hint(grade);
        // Who has been higher has all that already.
        return grade >= LocalPlayerDatabase.PlayerInfo.bestGrade && IsPermitted(grade) && !NewPlayerGuideManager.NeedShow(Homeland2_Open, null, 1);
    }

    public void TryShow() => Show(NeedShow());

    public void Show(bool value)
    {
        foreach (SceneObject? part in m_GuideObjs) part?.SetActive(value);
    }

    protected override void OnCreated() => s_Inst = this;
    protected override void OnEnabled() => this.WhileShown().Every(1, 1, TryShow);

    static bool IsPermitted(int grade) => grade switch
    {
        2 => GetMark(LuckyToySkin_End),
        4 => GetMark(Lobby_PToken) && IsUseNewPlayerGuid && PTokenPanelNew.IsNewPToken,
        5 => GetMark(LuckyToyPendant_End) && IsUseNewPlayerGuid,
        6 => GetMark(LuckyToyPendant_End),
        10 => GetMark(GloryRoad_Ornament_End),
        _ => true,
    };

    string Hint(int grade) => grade switch
    {
        1 when LocalPlayerDatabase.Settings is { isMainTaskOpen: true } => ReplaceTips1,
        3 when LocalPlayerDatabase.Settings is { isMainTaskOpen: true } => ReplaceTips2,
        5 when IsUseNewPlayerGuid => m_TipsText[6],
        6 when IsUseNewPlayerGuid => m_TipsText[5],
        _ => m_TipsText[grade],
    };
}
