using GameMessages;

namespace Game;

/// <summary>The buttons with which a player tells the team to gather, or to attack another, and what comes of anybody's command.</summary>
public class InGameTeamCmdUI : GameNetBehaviour, IHudExample
{
    const int c_GatherWord = 32, c_AttackWord = 33, c_Keys = 3;

    /// <summary>The first gathers; each further one attacks the team of its number. The sounds go alike.</summary>
    public List<UICdButton> m_CdButtons = [];
    public List<AudioItem> m_TeamCmdAudios = [];

    /// <summary>The gathering's sign, in the colours of the teams.</summary>
    public UIStateImage m_GatherSign;
    public InGameTeamCmdGuideUI m_GuideUI;

    /// <summary>The server's time until which the keys do nothing.</summary>
    int m_CdTimeStamp;
    bool m_InitCdBtn;

    string IHudExample.Match => ExampleMatch;
    protected virtual string ExampleMatch => "team";

    IEnumerable<ExampleState> IExample.States => [new("gather", () => OnCmdButtonClick(0))];

    /// <param name="param">The team to attack; 0 gathers.</param>
    public void OnCmdButtonClick(int param) =>
        GameNetManager.Inst?.Send(new CmdTeamCommand { cmdID = (int)(param > 0 ? TeamCommand.Attack : TeamCommand.Gather), teamOrderID = param });

    public override void OnTeamCommandSync(RpcTeamCommandSync msg)
    {
        if (!GameRuntimeMP.IsPlayWithTeam) return;
        m_CdTimeStamp = msg.cdTimestamp;
        foreach (UICdButton button in m_CdButtons) button.StartCd(msg.cdTimestamp);
        var command = (TeamCommand)msg.cmdID;
        if (command == TeamCommand.Refused)
        {
            UILobby.Current?.ShowTips(Localization.TeamCmdCooldownTips);
            return;
        }
        Tell(command, msg);
        InGameMiniMap.Inst?.OnTeamCommand(msg);
        SoundManager.PlayOnce(m_TeamCmdAudios.ElementAtOrDefault(command == TeamCommand.Attack ? msg.to : 0));
    }

    protected override void OnStart()
    {
        PlayerController.OnPlayerRespawn.Add(OnPlayerRespawn);
        Owner.SetActive(!GameRuntimeMP.WitnessMode);
        OnPlayerRespawn();
    }

    protected override void OnFrame()
    {
        if (InGameSceneMP.Inst is not { PlayerNameInfo: { } own, IsGameOver: false }) return;
        for (int key = 0; key < c_Keys; key++)
        {
            if (!Input.Pressed(Key.D1 + key) && !Input.Pressed(Key.Pad1 + key)) continue;
            int param = key == 0 ? 0 : TeamOfKey(key, own.teamOrderID);
            if (UtcTimeStamp.Now <= m_CdTimeStamp) m_GuideUI.ShowCmdCooldownTips();
            else if (m_CdButtons.ElementAtOrDefault(param) is { Owner.Active: true })
            {
                OnCmdButtonClick(param);
                m_CdTimeStamp = UtcTimeStamp.Now + 1;
            }
        }
    }

    /// <summary>The keys after the first count the other teams, leaving the own one out.</summary>
    protected virtual int TeamOfKey(int key, int own) => key >= own ? key + 1 : key;

    /// <summary>The first life tells which team is the player's.</summary>
    protected virtual void OnPlayerRespawn()
    {
        if (m_InitCdBtn || InGameSceneMP.Inst?.PlayerNameInfo is not { } own) return;
        m_InitCdBtn = true;
        m_GatherSign.State = own.teamOrderID - 1;
        ShowAttacks(own.teamOrderID);
    }

    protected virtual bool MayAttack(int team) => true;

    protected void ShowAttacks(int own)
    {
        for (int team = 1, key = 2; team < m_CdButtons.Count; team++)
        {
            UICdButton button = m_CdButtons[team];
            button.Owner.SetActive(team != own && MayAttack(team));
            if (!button.Owner.ActiveSelf) continue;
            button.SetShortCutTips(StringUtility.Format(Localization.TeamCmdShortCutTipsFormat, key, LocalResources.TeamLocalTable.Find(team)?.Name));
            button.SetShortCutKeyText(NumberText.Of(key++));
        }
    }

    static void Tell(TeamCommand command, RpcTeamCommandSync msg)
    {
        InGameSceneMP? scene = InGameSceneMP.Inst;
        string color = LocalResources.TeamLocalTable.Find(scene?.PlayerNameInfo?.teamOrderID ?? 0)?.Color ?? "";
        string name = scene?.GetNameInfo(msg.fromID)?.name ?? "";
        if (command == TeamCommand.Gather) InGameSysInfo.Inst?.DoLocalSysInfoWords(c_GatherWord, paramList: [color, name], playerID: (uint)msg.to);
        else if (command == TeamCommand.Attack && LocalResources.TeamLocalTable.Find(msg.to) is { } attacked)
            InGameSysInfo.Inst?.DoLocalSysInfoWords(c_AttackWord, paramList: [color, name, attacked.Color, attacked.Name], playerID: (uint)msg.to);
    }
}
