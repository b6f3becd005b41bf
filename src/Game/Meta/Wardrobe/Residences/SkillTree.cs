using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The skins of a family around its talent, for the page that presents a new one. The last of them sets the talent alight.</summary>
public class SkillTree : Component, IExample
{
    const float c_UntilAllLit = 4;

    public List<SkillJiont> m_JointGroup = [];
    public Image m_SkillIcon;

    /// <summary>What stands under the tree; it waits until a completed family has been celebrated.</summary>
    public CanvasGroup? m_Button;
    public SceneObject m_AllSkinEffect, m_GetSkillText;
    public Animator m_Animator;
    public string m_AniTrigger = "";
    public AudioItem m_PlayAniSound;

    /// <summary>The new skin's ring has lit up.</summary>
    [NonSerialized] public VoidCallback? OnIconAnimateOn;

    readonly List<int> m_ResidenceskinsID = [], OwnedSkins = [];
    ResidenceInfo m_Residence = new();

    IEnumerable<ExampleState> IExample.States => [new("complete", () => SetResidenceSkillTreeInfo(1, 10106, 2, 100101))];

    /// <param name="currentResidentID">The new skin's family.</param>
    /// <param name="currnetskinID">The new skin; 0 for a lent one, which its family doesn't count.</param>
    /// <param name="ItemCount">How many things are presented at once; among several it takes no time.</param>
    /// <param name="skillID">The family's talent.</param>
    public void SetResidenceSkillTreeInfo(int currentResidentID, int currnetskinID, int ItemCount, int skillID)
    {
        m_Residence = LocalResources.ResidenceTable.Get(currentResidentID);
        CollectSkinsOfResidence(currentResidentID, m_ResidenceskinsID);
        CollectSkinsOwnedOfResidence(currentResidentID, OwnedSkins);
        if (currnetskinID != 0 && !OwnedSkins.Contains(currnetskinID)) OwnedSkins.Add(currnetskinID);
        bool amongOthers = ItemCount > 1;
        SetJoinInfo(currnetskinID, amongOthers);

        m_SkillIcon.Sprite = SpriteSource.Inst.FindSprite(LocalResources.SkillTable.Find(skillID)?.Icon ?? "");
        m_AllSkinEffect.SetActive(false);
        bool celebrates = CheckCollectSkins() && !amongOthers && !Array.TrueForAll(m_Residence.Awards, static id => IsReceiveResidenceAward(id, true));
        m_SkillIcon.Grey = !CheckCollectSkins() || celebrates;
        m_GetSkillText.Scale = Vector3.One;
        m_GetSkillText.SetActive(amongOthers && CheckCollectSkins());
        if (m_GetSkillText.ActiveSelf) m_Animator.Trigger("PlayAniGetSkin");
        m_Button?.Alpha = celebrates ? 0 : 1;
        UIScope scope = this.RenewScope();
        if (celebrates) scope.After(c_UntilAllLit, PlayCollectAllSkinAni);
    }

    public bool CheckCollectSkins() => OwnedSkins.Count == m_Residence.SkinCount;

    public void PlayCollectAllSkinAni()
    {
        SoundManager.PlayOnce(m_PlayAniSound);
        m_Animator.Trigger(m_AniTrigger);
        m_SkillIcon.Grey = false;
        m_AllSkinEffect.SetActive(true);
        m_JointGroup.ForEach(static joint => joint.Sparkle());
        m_GetSkillText.Scale = Vector3.Zero;
        m_GetSkillText.SetActive(true);
        m_GetSkillText.ScaleTo(1, .2f).Delay(2.1f);
        m_Button?.FadeTo(1, .3f).Delay(2.1f);
    }

    void IExample.ShowExample() => SetResidenceSkillTreeInfo(2, 10502, 1, 100201);

    void SetJoinInfo(int newSkin, bool atOnce)
    {
        foreach (var (i, joint) in m_JointGroup.Index())
        {
            joint.Owner.SetActive(i < m_ResidenceskinsID.Count);
            if (!joint.Owner.ActiveSelf) continue;
            int skin = m_ResidenceskinsID[i], quality = LocalResources.SkinTable.Get(skin).Quality;
            joint.OnIconAnimateOn = () => OnIconAnimateOn.Raise();
            joint.SetSkin(skin, OwnedSkins.Contains(skin));
            if (skin != newSkin) continue;
            if (atOnce) joint.Light(quality);
            else joint.SetActiveWithAni(quality);
        }
    }
}
