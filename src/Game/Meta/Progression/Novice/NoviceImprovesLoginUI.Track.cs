using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The track: keys go in, skins and red packets come out.
public partial class NoviceImprovesLoginUI
{
    const float c_InjectSeconds = .8f, c_FillPerSecond = .6f;

    /// <summary>The red packet that the track shows.</summary>
    [PerLogin] public static NoviceSkinCollectNote? m_CurrRedPacket;

    /// <summary>For each skin: its step, its picture, the bar that leads to it, and the burst when it is reached.</summary>
    public RewardStep[] m_CollectState = [];
    public Image[] m_SkinIcons = [], m_ProgressList = [];
    public SceneObject[] m_JiHuoEffList = [];

    /// <summary>Each stands in a parent that spans the way from its skin to the next.</summary>
    public NoviceImprovesRedPacketTips[] m_RedPacketList = [];
    public string m_CollectFormat = "";
    public Text m_Progress;
    public Button m_PushButton;
    public NoviceImprovesEffectEvent m_PushKeyEff;
    public SceneObject m_SkinActivationEff, m_KeyRebateEff;
    public GainNewRoleUI m_GainNewRoleUI;
    public UIPopup m_RedPacketUI, m_EventUI;

    NoviceSkinCollectNote[] m_CurSkinNote = [];

    /// <summary>A key is on its way, and the bars are on theirs.</summary>
    bool m_Pushing, m_Filling;

    /// <summary>The milestones of one type; each learns its place among all, by which it is claimed.</summary>
    public static NoviceSkinCollectNote[] FilterNote(HttpResponseNoviceImprovesBasicsData info, int type)
    {
        for (int i = 0; i < info.notes.Length; i++) info.notes[i].index = i;
        return Array.FindAll(info.notes, note => note.type == type);
    }

    public void PushKey()
    {
        if (m_Info == null || NoviceImprovesInfo is not { } info) return;
        if (!m_Info.notes.Any(static note => note.state == Novice.Ahead)) UILobby.Current?.ShowTips(Localization.NoviceAllActive);
        else if (info.ownKey == 0) UILobby.Current?.ShowTips(Localization.NoviceNoKeys);
        else if (!m_Pushing && !m_Filling)
        {
            SetPushing(true);
            m_PushKeyEff.ShowPushKeyEff(null);
            Opening.After(c_InjectSeconds, ShowPushKeyEffComplete);
        }
    }

    /// <summary>By its place among the skins.</summary>
    public void NoviceReceiveCollectNote(int index)
    {
        if (m_CurSkinNote.ElementAtOrDefault(index) is not { } note) return;
        int skinID = LocalResources.DropItemTable.Get(note.award).TypeId;
        bool isNew = !IsAbsoluteSkinOwned(skinID);
        VoidCallback present = Opening.Guard(PresentSkill);
        Opening.Claim(give => LocalPlayerDatabase.NoviceReceiveCollectNote(note.index, answer =>
        {
            give(isNew ? [] : answer.items);
            // The first skin comes with its family's talent on trial.
            if (index == 0) RefreshResidenceAwardStatus();
            if (isNew) GameHttpManager.Inst?.WhenIdle(Present);
        }), Fetch);

        // The rise of the dress value would cover it.
        void Present() => GainNewRoleUI.ShowGainNewRole(m_GainNewRoleUI, skinID, index == 0 ? () => DressLevelManager.Inst.TryShowLevelUpAnimation(present) : null, 0, 0);
    }

    public void OnRedPacketClick()
    {
        if (NoviceImprovesRedPacket.CanOpen()) UILobby.Current?.Popup(m_RedPacketUI);
    }

    protected override void OnFrame()
    {
        if (m_Filling) ShowProgressEff();
    }

    void ShowPushKeyEffComplete()
    {
        m_PushKeyEff.Owner.SetActive(false);
        m_KeyRebateEff.SetActive(false);
        m_KeyRebateEff.SetActive(m_Info!.curRebateKey < m_Info.maxRebateKey);
        NoviceImprovesPushKey(static () =>
        {
            if (!NewPlayerGuideManager.GetMark(GuideType.NoviceImprovesStep1)) NewPlayerGuideManager.SetMark(GuideType.NoviceImprovesStep1);
            Fetch();
        });
        GameHttpManager.Inst?.WhenIdle(Opening.Guard(() => SetPushing(false)));
    }

    void SetPushing(bool pushing)
    {
        m_Pushing = pushing;
        m_PushButton.Interactable = !m_Pushing && !m_Filling;
    }

    void PresentSkill()
    {
        UILobby.Current?.Popup(m_EventUI);
        ClearNewSkinAndDress(FirstGiftUI.SkinID, 0, null, 0, 0, 0);
        NewPlayerGuideManager.SetMark(GuideType.LuckyToySkin_End);
    }

    void HideEffects()
    {
        foreach (SceneObject effect in m_JiHuoEffList.Concat([m_PushKeyEff.Owner, m_SkinActivationEff, m_KeyRebateEff, m_TrialTimer])) effect.SetActive(false);
    }

    /// <summary>With another count of keys than the one that is drawn, the bars fill up to it.</summary>
    void RefreshTrack(HttpResponseNoviceImprovesBasicsData info)
    {
        m_Filling = m_Info is { optedRid: >= 1 } && m_Info.cur != info.cur;
        m_CurSkinNote = FilterNote(info, Novice.SkinNote);
        m_Progress.Value = StringUtility.Format(Localization.NoviceProgress, info.cur);
        SetPushing(m_Pushing);
        if (m_Filling) return;

        m_Info = info;
        for (int i = 0; i < m_CollectState.Length; i++)
        {
            m_CollectState[i].Owner.SetActive(i < m_CurSkinNote.Length);
            m_ProgressList[i].FillAmount = FillOf(i, info.cur);
            if (i >= m_CurSkinNote.Length) continue;
            NoviceSkinCollectNote note = m_CurSkinNote[i];
            m_SkinIcons[i].Sprite = SpriteSource.Inst.FindSprite(LocalResources.DropItemTable.Get(note.award).Icon);
            m_CollectState[i].SetGoal(StringUtility.Format(m_CollectFormat, note.value));
            m_CollectState[i].State = (RewardStep.Stage)note.state;
        }
        PlaceRedPacket(info);
    }

    /// <summary>One frame of the filling: the first bar that is short grows, and the steps before it light up.</summary>
    void ShowProgressEff()
    {
        HttpResponseNoviceImprovesBasicsData info = NoviceImprovesInfo!;
        for (int i = 0; i < Math.Min(m_CollectState.Length, m_CurSkinNote.Length); i++)
        {
            float fill = FillOf(i, info.cur);
            if (m_ProgressList[i].FillAmount < fill)
            {
                m_ProgressList[i].FillAmount = Math.Min(m_ProgressList[i].FillAmount + c_FillPerSecond * Clock.Delta, fill);
                return;
            }
            var stage = (RewardStep.Stage)m_CurSkinNote[i].state;
            if (m_CollectState[i].State == stage) continue;
            m_CollectState[i].State = stage;
            m_JiHuoEffList[i].SetActive(true);
            if (i == m_CollectState.Length - 1) m_SkinActivationEff.SetActive(true);
        }
        m_Info = info;
        RefreshTrack(info);
    }

    float FillOf(int step, int keys)
    {
        if (step >= m_CurSkinNote.Length) return 0;
        if (m_CurSkinNote[step].state != Novice.Ahead) return 1;
        int from = step == 0 ? 0 : m_CurSkinNote[step - 1].value;
        return Math.Clamp(UIProgressBar.Share(keys - from, m_CurSkinNote[step].value - from), 0, 1);
    }

    /// <summary>Only the first one that is unopened shows, once the skin before it is reached.</summary>
    void PlaceRedPacket(HttpResponseNoviceImprovesBasicsData info)
    {
        foreach (NoviceImprovesRedPacketTips marker in m_RedPacketList) marker.Owner.SetActive(false);
        NoviceSkinCollectNote[] packets = FilterNote(info, Novice.RedPacketNote);
        for (int i = 0; i < packets.Length && i < m_RedPacketList.Length && i + 1 < m_CurSkinNote.Length; i++)
        {
            int from = m_CurSkinNote[i].value, to = m_CurSkinNote[i + 1].value;
            if (packets[i].state == Novice.Claimed || info.cur < from) continue;
            m_CurrRedPacket = packets[i];
            SceneObject marker = m_RedPacketList[i].Owner;
            marker.SetActive(true);
            marker.AnchoredPosition = new(UIProgressBar.Share(packets[i].value - from, to - from) * marker.Parent!.Size.X, 0);
            m_RedPacketList[i].SetData(info.cur, packets[i].value);
            return;
        }
    }
}
