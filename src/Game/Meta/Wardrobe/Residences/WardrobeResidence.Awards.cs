/*
 * Shows how far the selected family is collected, offers its awards and claims them.
 * UpdateSelected redraws the slots, the talent and the count from SelectedInfo, then lets
 * OnUpdateCollectProgressStatus light the joints; it runs on each selection and whenever player or
 * award data change. A claim goes from OnReceive through ReceiveResidenceAward to Celebrate, and
 * UpdateSelected is queued to redraw the page once the requests are done.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// How much of the selected family is collected, and what that brings.
public partial class WardrobeResidence
{
    /// <summary>Places in a family's awards: the talent, and the bonus that comes together with it.</summary>
    const int c_Talent = 2, c_WithTalent = 3;

    public List<CollectAwardSlot> m_CollectAward = [];
    public List<SkillJiont> m_JointGroup = [];
    public Text m_CollectTxt;
    public UIStateItem m_DescPanelState;
    public Image m_SkillIcon, m_SkillIconKuang;
    public UITipsDialogController m_SkillIconTips;

    /// <summary>Invites to watch the talent, as long as the player hasn't got it.</summary>
    public SceneObject m_AwardIconTrySkill;

    /// <summary>Dims the page for a moment when an award is received.</summary>
    public CanvasGroup m_Shadow;
    public AudioItem m_ReceiveSkinSound2;

    [NonSerialized] public int m_PreviewSkillID;

    /// <summary>
    /// With no family selected it still runs: the count is 0, the text is empty and the joints are
    /// hidden.
    /// </summary>
    public void UpdateSelected()
    {
        int owned = SelectedInfo == null ? 0 : CollectSkinsOwnedOfResidence(SelectedInfo.Id, null);
        // Turns true at the first slot that can be claimed, so one award at most is offered at a
        // time. With 5 skins owned and unclaimed awards at 3 and 5, only the one at 3 is offered;
        // the other follows when that is received.
        bool offered = false;
        foreach (var (i, slot) in m_CollectAward.Index())
        {
            // A family may have fewer awards than there are slots. A place beyond its end looks up
            // id 0, and a slot without a row is hidden.
            ResidenceAwardInfo? award = LocalResources.ResidenceAwardTable.Find(SelectedInfo?.Awards.ElementAtOrDefault(i) ?? 0);
            slot.Owner.SetActive(award != null);
            if (award == null) continue;
            bool received = IsReceiveResidenceAward(award.Id, false), receivable = !received && !offered && owned >= award.Reach;
            offered |= receivable;
            slot.Show(award, owned, received, receivable);
            if (award.IsSkill) ShowTalent(award, received);
        }
        // Without a family the comparison with null is false, which hides the invitation.
        m_AwardIconTrySkill.SetActive(owned < SelectedInfo?.SkinCount);
        // A family that isn't openly shown gives only the number owned, without the total.
        m_CollectTxt.Value = SelectedInfo switch
        {
            null => "",
            { IsCanShow: not StoreData.IsCanShowTrue } => $"数量：{owned}",
            _ => $"{Localization.CollectProgress}{owned}/{SelectedInfo.SkinCount}",
        };
        OnUpdateCollectProgressStatus();
    }

    /// <summary>
    /// Lights the joints by the place of each skin in the family. Both lists stay empty for a
    /// family that isn't openly shown, so its joints are all hidden.
    /// </summary>
    public void OnUpdateCollectProgressStatus()
    {
        m_DescPanelState.State = SelectedInfo?.DescPanel ?? 1;
        List<int> all = [], mine = [];
        if (SelectedInfo is { IsCanShow: StoreData.IsCanShowTrue } residence)
        {
            CollectSkinsOfResidence(residence.Id, all);
            CollectSkinsOwnedOfResidence(residence.Id, mine);
            // Skins on trial light their joints too, though the count above leaves them out.
            if (IsSkinTrialOn) mine.AddRange(Settings?.experienceSkins ?? []);
        }
        foreach (var (i, joint) in m_JointGroup.Index())
        {
            joint.Owner.SetActive(i < all.Count);
            if (i < all.Count) joint.SetSkin(all[i], mine.Contains(all[i]));
        }
    }

    /// <summary>
    /// The dialog gets the award and the family as one text, "award|family". A place beyond the
    /// family's awards does nothing.
    /// </summary>
    public void OnClickCollectAward(int index)
    {
        if (SelectedInfo is { } residence && index < residence.Awards.Length)
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ConfirmResidenceAward, $"{residence.Awards[index]}|{residence.Id}", UpdateSelected, null);
    }

    /// <summary>
    /// The index is both the slot's place and the award's place in the family, so the two lists
    /// must keep the same order.
    /// </summary>
    public void OnReceive(int index)
    {
        if (SelectedInfo?.Awards is not { } awards) return;
        CollectAwardSlot slot = m_CollectAward[index];
        // It comes back by itself if the servers refuse.
        slot.m_ReceiveBtn.SetActive(false);
        GameHttpManager.Inst?.WhenIdle(this.WhileShown().Guard(UpdateSelected).Invoke);
        // The talent's bonus is claimed first and the talent in its callback, so the celebration
        // follows both. A bonus already received, or a family without one, goes straight to the
        // talent.
        if (index == c_Talent && awards.Length > c_WithTalent && !IsReceiveResidenceAward(awards[c_WithTalent], false))
            ReceiveResidenceAward(awards[c_WithTalent], Receive);
        else Receive();

        void Receive() => ReceiveResidenceAward(awards[index], this.WhileShown().Guard(() => Celebrate(slot)),
            static () => UILobby.Current?.ShowTips(Localization.ActivationSuccess));
    }

    void Celebrate(CollectAwardSlot slot)
    {
        slot.Celebrate();
        SoundManager.PlayOnce(m_ReceiveSkinSound2);
        // An earlier fade that still ran would go on lowering the alpha and then hide the shadow
        // in the middle of this one.
        Tweens.Kill(m_Shadow);
        m_Shadow.Alpha = 1;
        m_Shadow.Owner.SetActive(true);
        m_Shadow.FadeTo(0, .5f).Delay(1).OnComplete(() => m_Shadow.Owner.SetActive(false));
    }

    void ShowTalent(ResidenceAwardInfo award, bool received)
    {
        // The variant with "_s" is preferred, and the plain icon serves where there is none.
        m_SkillIcon.Sprite = SpriteSource.Inst.FindSprite(award.AwardIcon + "_s") ?? SpriteSource.Inst.FindSprite(award.AwardIcon);
        m_SkillIconKuang.Sprite = SpriteSource.Inst.FindSprite(award.AwardKuang);
        m_SkillIcon.Grey = m_SkillIconKuang.Grey = !received;
        m_SkillIconTips.Enabled = received;
        m_SkillIconTips.SetTips(award.Desc, Localization.WardrobeTalentLable);
        m_PreviewSkillID = award.Award;
    }
}
