/*
 * Runs the preview popup: it fills in the texts, has the shared stage act out the skill or look,
 * and shows the stage's picture. PreviewSkill starts a round and keeps itself with its arguments
 * in m_Repeat; once the cloth loader calls back, it sets the stage and lets Explain schedule the
 * effects. OnLateFrame draws the stage into a texture and starts the next round when the snake has
 * left. Disabling the popup gives up stage and texture, and enabling it replays the round.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;
using SkillType = Game.SkillPreviewCamera.SkillType;

namespace Game;

/// <summary>Plays a skill or a look over and over, and says what the skill does and how it is got.</summary>
public class SkillPreviewUI : UIEventListener, IExample
{
    public RawImage m_RawImage;
    public SkillPreviewPropsItem m_SkillPreviewPropsItem;
    public Text m_TitleText, m_SkillName, m_SkillDesc, m_SkillObtainDesc;
    public Image m_SkillIcon;

    /// <summary>Holds the texts of the skill.</summary>
    public SceneObject m_InfoTxt;
    public SceneObject? m_ObtainBtn;

    /// <summary>Of the popup, with those texts and without.</summary>
    public float m_FullWidth, m_PlainWidth;

    /// <summary>
    /// Null from OnDisabled until the loader calls back in a new round; OnLateFrame draws nothing
    /// meanwhile.
    /// </summary>
    SkillPreviewCamera? m_Stage;
    RenderTexture? rt;
    Action? m_Repeat;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("enlarge", () => PreviewSkill(100101, 10103)), new("company", () => PreviewSkill(100601, 11201)),
        new("race", () => PreviewSkill(100401, 10702)), new("look", () => PreviewSkill(0, 10103, wingID: 21001)),
        new("figure", () => PreviewSkill(0, 12207)),
    ];

    public void PreviewSkill(int skillID, int skinID, int pendantID = 0, int decoID = 0, int wingID = 0, int tailPipeID = 0, int bodyID = 0)
    {
        // A new round ends the scope of the one before, so that a late callback of the loader is
        // dropped below.
        UIScope scope = this.RenewScope();
        m_Repeat = () => PreviewSkill(skillID, skinID, pendantID, decoID, wingID, tailPipeID, bodyID);
        // Null for a cloth or an unknown id; the popup then takes its narrow form without the
        // skill's texts.
        SkillPreviewInfo? skill = ClothManager.IsCoth(skinID) ? null : LocalResources.m_SkillPreviewTable.Find(skillID);
        m_TitleText.Value = skill == null ? Localization.AdornmentPreview : Localization.SkillPreview;
        m_InfoTxt.SetActive(skill != null);
        Owner.Size = Owner.Size with { X = skill == null ? m_PlainWidth : m_FullWidth };
        m_SkillPreviewPropsItem.Clear();
        ClothLoader.Inst?.TryAcquire(skinID, _ =>
        {
            if (scope.Ended) return;
            m_Stage = SkillPreviewCamera.Inst;
            // Must come before Preview: the stage gets its bean manager when it is enabled, and
            // Preview lays beans out on it.
            m_Stage.Owner.SetActive(true);
            m_Stage.Play();
            m_Stage.Preview(skillID, skinID, pendantID, decoID, wingID, tailPipeID, bodyID);
            if (skill != null) Explain(skill, skinID, scope);
        });
    }

    /// <summary>Only from the lobby does it offer the way to a skill that the player hasn't got.</summary>
    public void SetState(WardrobePreviewState state)
    {
        int worn = PlayerInfo?.currentSkin?.skinID ?? 0;
        // When the server has no entry for the worn skin, the left side is null and differs from
        // the table's id, so the button shows.
        m_ObtainBtn?.SetActive(state == WardrobePreviewState.Lobby
            && FindServerSkinInfoFromPlayerInfo(worn)?.skillID != LocalResources.SkinTable.Get(worn).SkillID);
    }

    public void OnObtainBtn()
    {
        OnClose();
        // The worn skin's family is to be completed, whatever else is new.
        (WardrobeUI.m_OpenType, WardrobeUI.forceToMySkin) = (WardrobeOpenState.None, true);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Garderobe);
    }

    public void OnClose() => UILobby.Current?.GoBack();

    /// <summary>
    /// Hidden on each entry until SetState decides.
    /// </summary>
    public override void OnEnterUI(int param) => m_ObtainBtn?.SetActive(false);
    /// <summary>
    /// Without this, enabling the popup again would replay the old preview before a new one is
    /// asked for.
    /// </summary>
    public override void OnExitUI() => m_Repeat = null;

    /// <summary>Another page has covered the popup, and had the stage meanwhile.</summary>
    protected override void OnEnabled() => m_Repeat?.Invoke();

    protected override void OnDisabled()
    {
        // The stage may never have been fetched, or may be gone already.
        if (m_Stage.Alive())
        {
            // The sign's effects hang on the stage's snake and container, so they are taken off
            // before the stage is let go.
            m_SkillPreviewPropsItem.Clear();
            m_Stage.Stop();
            m_Stage.Owner.SetActive(false);
        }
        RenderTextureCache.Release(rt);
        (m_Stage, rt, m_RawImage.Texture) = (null, null, null);
    }

    protected override void OnLateFrame()
    {
        if (m_Stage.IfAlive() is not { m_IsPreview: true } stage) return;
        rt = RenderTextureCache.Fit(rt, m_RawImage.Owner);
        m_RawImage.Texture = stage.m_PreviewCamera.Target = rt;
        stage.m_PreviewCamera.Draw();
        // The head's place as a share of the picture, times the picture's size: .5 of a width of
        // 600 puts the sign at 300, before its own offset.
        m_SkillPreviewPropsItem.Follow(stage.m_PreviewCamera.SceneToViewport(new Vector3(stage.Head, 0)) * m_RawImage.Owner.Size);
        // A cloth never counts as having left; Walk starts its laps anew.
        if (stage.HasLeft) m_Repeat?.Invoke();
    }

    void IExample.ShowExample() => PreviewSkill(101601, 12612);

    void Explain(SkillPreviewInfo skill, int skinID, UIScope scope)
    {
        (m_SkillName.Value, m_SkillDesc.Value) = (skill.Name, skill.Dese);
        m_SkillObtainDesc.Value = $"{skill.Obtain}({CollectSkinsOwnedOfResidence(LocalResources.SkinTable.Get(skinID).ResidenceID, null)}/6)";
        m_SkillIcon.Sprite = SpriteSource.Inst.FindSprite(skill.BuffIcon);
        SkillPreviewPropsItem buff = m_SkillPreviewPropsItem;
        switch ((SkillType)skill.Type)
        {
            case SkillType.absorb:
                buff.Show(skill, SkillPreviewPropsItem.Plain);
                break;
            case SkillType.synchronizationAbsorb:
                buff.Show(skill, SkillPreviewPropsItem.Absorbing);
                // Waves start at 0, .6 and so on up to 4.8 seconds. A wave waits .1 second after
                // each of the six others, so one ends about when the next begins.
                for (int i = 0; i < 9; i++) scope.After(i * .6f, () => buff.Absorb(m_Stage!));
                break;
            case SkillType.rapidly:
                // Until then both snakes run at 4; afterwards the own one gains one unit a second.
                // If Param3 were 10 and BuffTime 6, 4 seconds would count as gone and the ring
                // would begin a third full.
                scope.After(2, () =>
                {
                    // The ring begins as far run down as the skill's own time is longer than what is shown.
                    buff.Show(skill, SkillPreviewPropsItem.Rapid, Math.Max(LocalResources.SkillTable.Get(skill.Id).Param3 - skill.BuffTime, 0));
                    buff.Rush(m_Stage!);
                    m_Stage!.m_RapidlySpeed = 5;
                });
                break;
            default:
                // The same delay after which LayOutBeans lets the beans swell for the enlarging
                // skills, so the sign appears along with it.
                scope.After(1.5f, () => buff.Show(skill, SkillPreviewPropsItem.Plain));
                break;
        }
    }
}
