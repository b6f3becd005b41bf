using GameMessages;

namespace Game;

/// <summary>The calls of a battle royale's team: to gather and about skills, and as a ghost for help.</summary>
public class InGameTeamBRCommand : GameNetBehaviour, IHudExample
{
    public const int GatherID = 70100, SkillID = 70101, SosID = 70102;

    public UICdButton m_GatherBtn, m_SkillBtn, m_SosBtn;
    public Text m_Tips;

    /// <summary>Seconds between two calls for help.</summary>
    public int m_SosCD = 5;

    /// <summary>Each press for help, for the map to mark the place.</summary>
    public Signal OnSos = new();

    IEnumerable<ExampleState> IExample.States => [new("ghost", () => Show(Survival.Ghost)) { MadeUp = true }];

    public void OnGatherClick() => Call(GatherID);

    public void OnSkillClick() => Call(SkillID);

    public void OnSosClick()
    {
        UILobby.Current?.ShowTips(Localization.TipsSosSent);
        OnSos.Raise();
        if (this.IsWaiting(SosCD)) return;
        Call(SosID);
        this.After(m_SosCD, SosCD);
    }

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(ShowOwnState);

    public override void OnRpcTeamBRCommandSync(RpcTeamBRCommandSync msg)
    {
        if (!GameRuntimeMP.WitnessMode && msg.roleID == LocalDataCenter.MyRoleID && msg.wordID != SosID)
        {
            m_GatherBtn.StartCdTotal(msg.cdDuration);
            m_SkillBtn.StartCdTotal(msg.cdDuration);
        }
        InGameSysInfo.Inst?.DoLocalSysInfoWords(msg.wordID, paramList: msg.paramList);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Tips.Value = Localization.SosTipsMobile;
        Show(Survival.Alive);
        Owner.SetActive(!GameRuntimeMP.WitnessMode);
    }

    protected override void OnFrame()
    {
        if (IsCalled(m_GatherBtn, 0)) OnGatherClick();
        else if (IsCalled(m_SkillBtn, 1)) OnSkillClick();
        else if (IsCalled(m_SosBtn, 2)) OnSosClick();
    }

    void ShowOwnState()
    {
        if (InGameSceneMP.Inst is { OwnName: { } own }) Show(Survival.Of(own));
    }

    void Show(int state)
    {
        m_GatherBtn.Owner.SetActive(state == Survival.Alive);
        m_SkillBtn.Owner.SetActive(state == Survival.Alive);
        m_SosBtn.Owner.SetActive(state == Survival.Ghost);
        m_Tips.Owner.SetActive(state == Survival.Ghost);
    }

    /// <summary>Ends the pause between two calls for help, which lasts as long as this call is awaited.</summary>
    void SosCD() { }

    static bool IsCalled(UICdButton button, int key) => (Input.Released(Key.D1 + key) || Input.Released(Key.Pad1 + key))
        && button is { Owner.Active: true, Counting: false };

    static void Call(int wordID) => GameNetManager.Inst?.Send(new CmdTeamBRCommand { wordID = wordID });
}
