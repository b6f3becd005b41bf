/*
 * Presents the first skin of the chosen family, with its skill and the time left on the trial.
 * OnEnterUI draws from the data already held and again when the request is answered, and Draw also
 * records the skin in m_SkinID. OnExitUI relies on that field to put the skin on, provided the
 * player owns it.
 */
namespace Game;

/// <summary>With the first skin comes its family's skill, on trial. The player leaves wearing that skin.</summary>
public class NoviceImprovesEventUI : UIEventListener, IExample
{
    public Text m_Skill, m_Time;
    public Image m_SkillIcon;
    public SlitherPreviewUI m_Preview;

    int m_SkinID;

    string IExample.Event => nameof(GameMessages.OpenModuleType.NoviceImprovesLogin);

    public override void OnEnterUI(int param)
    {
        Draw();
        LocalPlayerDatabase.ReqNoviceImprovesBasicsData(Opening.Guard(Draw));
    }

    public override void OnExitUI()
    {
        if (LocalPlayerDatabase.IsSkinOwned(m_SkinID)) LocalPlayerDatabase.ChangeSkin(m_SkinID);
    }

    public void OnClick() => Owner.Get<UIPopup>()!.GoBack();

    void Draw()
    {
        // optedRid picks the family. Without data, or with no table entry for its first skin, the
        // page and m_SkinID stay as they were.
        if (LocalPlayerDatabase.NoviceImprovesInfo is not { } info
            || LocalResources.SkinTable.Find(SkinItems.OfFamily(info.optedRid).FirstOrDefault()) is not { } skin) return;
        m_SkinID = skin.Id;
        m_Skill.Value = StringUtility.Format(Localization.NoviceSkillGained, Novice.SkillNameOf(skin));
        m_Time.Value = StringUtility.Format(Localization.NoviceTrialLength, Novice.TimeUntil(info.skillTs));
        m_SkillIcon.Sprite = SpriteSource.Inst.FindSprite(LocalResources.m_SkillPreviewTable.Get(skin.SkillID).BuffIcon);
        m_Preview.PreviewSkins(skin.Id, 0, 0, 0, 0, 0);
    }
}
