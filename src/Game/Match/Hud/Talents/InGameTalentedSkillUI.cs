/*
 * Turns the server's talent messages into a row of items and a line of things to tell. The init
 * message rebuilds TalentedSkillLookup and lists the player's own talents in
 * m_DisplayedSkillsInfo; each sync then updates that list and draws it through Show. Set-offs and
 * changes of state fill the queues of figures and prompts, which OnFrame empties one by one as
 * InGameSlogans grants the bottom place. Skills from GetSingleFree2Skill are left out throughout.
 */
using GameMessages;

namespace Game;

/// <summary>The player's talents that work by themselves, in a row, and what they have to tell.</summary>
public partial class InGameTalentedSkillUI : GameNetBehaviour, IHudExample
{
    const float c_HintSeconds = 3;

    /// <summary>The talents of everybody in the match, by player id.</summary>
    public static Dictionary<uint, List<uint>> TalentedSkillLookup => PlayedMatch.Current.Talents;

    public List<InGameTalentedSkillItem> m_Items = [];

    /// <summary>Ends by itself.</summary>
    public Text m_Notification;

    /// <summary>
    /// Entry i is drawn by m_Items[i], so the order here is the order on screen.
    /// </summary>
    readonly List<TalentedSkillInfo> m_DisplayedSkillsInfo = [];

    /// <summary>What talents have just brought, to be told one after another.</summary>
    readonly Queue<string> m_Figures = [];

    string IHudExample.Match => "online";

    /// <summary>The free battle shows the skills that it offers in a panel of its own.</summary>
    public static List<int> GetSingleFree2Skill() => !GameRuntimeMP.IsSingleFree2 ? [] :
        [.. LocalResources.FreebattleSkillTable.Where(static row => row.Kind == FreeBattleSkill.Talent).Select(static row => (int)row.Amount)];

    public override void OnTalentedSkillInit(RpcTalentedSkillInit msg)
    {
        if (!Enabled) return;
        TalentedSkillLookup.Clear();
        m_DisplayedSkillsInfo.Clear();
        HideItems();
        List<int> excluded = GetSingleFree2Skill();
        // Both lists are read in step, up to the end of the shorter. Roles 7, 7, 9 with skills 5,
        // 5, 0 give 7 the list [5] and 9 an empty one: 0 and repeats add nothing.
        foreach ((uint roleID, uint skillID) in msg.roleID.Zip(msg.talentedSkillsID))
        {
            if (excluded.Contains((int)skillID)) continue;
            if (!TalentedSkillLookup.TryGetValue(roleID, out List<uint>? skills)) TalentedSkillLookup[roleID] = skills = [];
            if (skillID != 0 && !skills.Contains(skillID)) skills.Add(skillID);
        }
        // Entries with just an id reserve the places; UpdateCache later overwrites them where they
        // stand.
        foreach (uint id in TalentedSkillLookup.GetValueOrDefault(LocalDataCenter.MyRoleID, []))
            if (IsListed(id)) m_DisplayedSkillsInfo.Add(new TalentedSkillInfo { id = id });
    }

    public override void OnTalentedSkillSync(RpcTalentedSkillSync msg)
    {
        if (!Enabled) return;
        UpdateCache(msg);
        for (int i = 0; i < m_Items.Count; i++)
        {
            // Items beyond the entries are hidden, and entries beyond the items are not drawn.
            m_Items[i].Owner.SetActive(i < m_DisplayedSkillsInfo.Count);
            if (i < m_DisplayedSkillsInfo.Count) Show(m_Items[i], m_DisplayedSkillsInfo[i]);
        }
    }

    public override void OnTalentedSkillSetOff(RpcTalentedSkillSetOff msg)
    {
        if (!Enabled) return;
        foreach (uint id in msg.skillIDs)
        {
            if (GetSingleFree2Skill().Contains((int)id) || LocalResources.SkillTable.Find((int)id) is not { } row) continue;
            // A talent without a visible item skips the effect, yet its figure and prompt can
            // still be queued.
            m_Items.Find(item => item.Owner.Active && item.infoItem.skillID == id)?.SetOff();
            if (row.Brief != "" && !m_Figures.Contains(row.Brief)) m_Figures.Enqueue(row.Brief);
            if (row.SetOffPromptTimes > 0) QueuePrompt(row.Id, row.SkillName, row.SetOffPrompt, row.SetOffPromptTimes, row.SetOffPromptCD);
        }
    }

    /// <summary>Tells which talents work, however often the player has read it before.</summary>
    public override void OnTalentedSkillInfoSync(RpcTalentedSkillInfoSync msg)
    {
        // With int.MaxValue as the count, the cooldown is what limits repeats.
        foreach (int id in msg.ids)
            if (LocalResources.SkillTable.Find(id) is { } row && !GetSingleFree2Skill().Contains(id))
                QueuePrompt(id, row.SkillName, row.ActivatePrompt, int.MaxValue, row.ActivatePromptCD);
    }

    public override void OnReSpawn(RpcReSpawn msg) => m_Items.ForEach(static item => item.ReSetState());

    public override void OnJackpotGameOverSummary(RpcJackpotGameOverSummary msg)
    {
        if (Enabled) Owner.SetActive(false);
    }

    public void DisplayNotification(string description)
    {
        // Each text gets its own copy, so a new one does not overwrite one still on screen.
        Text shown = m_Notification.Copy(m_Told);
        shown.Value = description;
        shown.Owner.SetActive(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        HideItems();
        HidePrompt();
    }

    /// <summary>One that the player sets off has its own button.</summary>
    static bool IsListed(uint id) => !GameRuntimeMP.WitnessMode && LocalResources.SkillTable.Find((int)id) is { ShowInBattle: true, isActiveSkill: false };

    void HideItems() => m_Items.ForEach(static item => item.Owner.SetActive(false));

    void UpdateCache(RpcTalentedSkillSync msg)
    {
        List<int> excluded = GetSingleFree2Skill();
        foreach (TalentedSkillInfo info in msg.skills)
        {
            if (excluded.Contains((int)info.id)) continue;
            // Replacing in place keeps a talent at its item; one that the message leaves out keeps
            // its last info.
            int place = m_DisplayedSkillsInfo.FindIndex(shown => shown.id == info.id);
            if (place >= 0) m_DisplayedSkillsInfo[place] = info;
            else if (IsListed(info.id)) m_DisplayedSkillsInfo.Add(info);
        }
    }

    void Show(InGameTalentedSkillItem item, TalentedSkillInfo info)
    {
        SkillInfo row = LocalResources.SkillTable.Get((int)info.id);
        // Has to come before item.Set, which changes skillID: afterwards the talent would no
        // longer look new.
        if (item.infoItem.skillID != row.Id) Introduce(row);
        item.Set(row, info);
        // The mark is set right after the hint is handed over, without waiting for its turn, so
        // that the next sync does not ask for it again.
        if (NewPlayerGuideManager.GetMarkTimes(GuideType.InGame_NewPendant) == 0
            && LocalResources.HangWidgetTable.Find(GameRuntimeMP.ResponseStartGame?.inGameSkinInfo?.hangWidgetID ?? 0)?.SkillID == row.Id)
        {
            InGameSysInfo.TakeTurn(c_HintSeconds, () => item.ShowTip(Localization.InGame_NewPendant, c_HintSeconds));
            NewPlayerGuideManager.SetMark(GuideType.InGame_NewPendant);
        }
        // Syncs repeat, so the prompt hangs on a change of state. Items start as Active, and a
        // first sync that says Active counts as no change.
        if (item.state == info.State) return;
        item.state = info.State;
        if (info.State != TalentedSkillState.Active || row.ActivatePromptTimes <= 0) return;
        // Read before QueuePrompt adds its entry, which would make the queue look busy. The |=
        // keeps an earlier request until OnFrame plays the sound with the next prompt.
        m_PlayActivateSFX |= m_PromptDisplayQueue.Count == 0;
        QueuePrompt(row.Id, row.SkillName, row.ActivatePrompt, row.ActivatePromptTimes, row.ActivatePromptCD);
    }

    void IExample.ShowExample()
    {
        static TalentedSkillInfo Skill(uint id, TalentedSkillState state, byte progress = 200, ushort uses = TalentedSkillInfo.remainCountMax) =>
            new() { id = id, state = (byte)state, progress = progress, remainCount = uses };

        GameNetManager.Inst?.LocalRpc(new RpcTalentedSkillSync
        {
            skills =
            [
                Skill(100301, TalentedSkillState.Inactive, 110), Skill(201903, TalentedSkillState.Active), Skill(262022, TalentedSkillState.Invalid),
                Skill(100801, TalentedSkillState.Active, uses: 10002),
            ],
        });
        // Follows the sync, because the effect needs an active item that already carries this id.
        GameNetManager.Inst?.LocalRpc(new RpcTalentedSkillSetOff { skillIDs = [201903] });
    }
}
