/*
 * Shows the selected skill's values at this level and the next, and raises it. OnSelected stores
 * the skill and fills the whole page from its table row; LevelUp works on that stored skill, so a
 * selection must come first. When the server answers, the raised skill goes to MessSkillLvlUpUI.
 * The static preview event of the look tiles switches the glitter off and on.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What a skill does now and at its next level, and the way there.</summary>
public class MessSkillCurPage : UIEventListener
{
    public enum Growth { LevelUp, TooFew, Best }

    /// <summary>The pieces that fit every skill.</summary>
    const int m_SkillCarID = 4022;

    public UIPage m_MessSkillLvlUpUI;
    public Image m_Icon;
    public Text m_NameText, m_LevelText, m_Describe, m_PieceCount, m_AttributeLabel, m_OriginalLabel, m_OriginalText, m_AdditionalText;
    public BoxItemProBar m_ProBar;
    public UIState<Growth> m_States;
    public SceneObject m_GetPiece, m_AttributeChangeIcon, m_LvUpEff;

    BRSkillItem? m_BRSkillItem;

    bool CanPromote => m_BRSkillItem != null && BRSkillCanPromote(m_BRSkillItem);

    public void OnSelected(BRSkillItem item)
    {
        m_BRSkillItem = item;
        BRSkillConfigTableInfo row = LocalResources.BRSkillConfigTable.Get(item.id);
        // Levels count from 0, so level 0 is shown as 1, and a skill at MaxLevel grows no more.
        bool grows = item.lvl < row.MaxLevel;
        // This count holds the skill's own pieces together with those that fit every skill;
        // LevelUp takes them apart again.
        int pieces = item.brSkillPiece?.itemCount ?? 0;
        // Both arrays are read at the current level, the second one giving the value after the
        // next rise. A level beyond an array's end reads as 0.
        float now = row.LvlAttrs.ElementAtOrDefault(item.lvl), next = row.LvlUpAttrs.ElementAtOrDefault(item.lvl);
        string format = row.ShowAttrs.FirstOrDefault() ?? row.AttrStr;

        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        (m_NameText.Value, m_Describe.Value) = (row.Name, row.Desc);
        m_LevelText.Value = StringUtility.Format(Localization.LevelStr, item.lvl + 1);
        m_PieceCount.Owner.SetActive(!grows);
        m_PieceCount.Value = StringUtility.Format(Localization.MessSkillPieceStr, pieces);
        m_ProBar.Owner.SetActive(grows);
        if (grows) m_ProBar.SetProBarInfo(pieces, row.PieceCostNew.ElementAtOrDefault(item.lvl));
        // Best is tested first, so a skill at its top never shows as lacking pieces.
        m_States.State = !grows ? Growth.Best : CanPromote ? Growth.LevelUp : Growth.TooFew;
        m_LvUpEff.SetActive(CanPromote);
        m_GetPiece.SetActive(grows);
        m_AttributeChangeIcon.SetActive(grows);
        m_AttributeLabel.Value = grows ? Localization.MessSkillAdditionalStr : "";
        // The best value stands alone, so its label says what it measures.
        m_OriginalLabel.FillIn(grows ? "" : format.Split(' ')[0]);
        m_OriginalText.Value = StringUtility.Format(grows ? format : row.AttrStr, now);
        // Where the next level leaves the value unchanged, the text speaks of new looks instead of
        // repeating the number.
        m_AdditionalText.Value = !grows ? Localization.MaxLvl : next == now ? Localization.UnClockNewSkillSkins : StringUtility.Format(format, next);
    }

    /// <summary>Asks first where the skill's own pieces aren't enough: the others may have been saved for another skill.</summary>
    public void LevelUp()
    {
        if (!CanPromote) return;
        BRSkillConfigTableInfo row = LocalResources.BRSkillConfigTable.Get(m_BRSkillItem!.id);
        // With 12 pieces in all, 5 of them fitting every skill, 7 are the skill's own. At a cost
        // of 10, 3 are lacking and the player is asked; at a cost of 7 it is raised at once.
        int own = m_BRSkillItem.brSkillPiece.itemCount - (BRSkillInfos?.brSkillPiece?.itemCount ?? 0);
        int lacking = row.PieceCostNew[m_BRSkillItem.lvl] - own;
        // Taken at the press, so that the question and the server's answer are both guarded by the
        // opening they began in.
        UIScope page = Opening;
        if (lacking <= 0) Raise();
        else
            UILobby.AskToPay($"要用{lacking}片技能碎片补上，升级吗？", page.Guard(Raise));

        void Raise() => page.Once(() => RaiseBRSkill(row.Id, page.Guard<BRSkillItem>(raised =>
            UILobby.Show<MessSkillLvlUpUI>(m_MessSkillLvlUpUI.Owner)?.SetData(raised, row))));
    }

    public void GetPiece()
    {
        if (LocalResources.DropItemTable.Find(m_SkillCarID) is { } item) ObtainChannel.Show()?.ShowObtainChannelInfo(item.ObtainChannel, m_SkillCarID, null);
    }

    /// <summary>The glitter makes way for a look's preview.</summary>
    public void OnSkinPointEnterChange(bool show) => m_LvUpEff.SetActive(!show && CanPromote);

    protected override void OnEnabled() => this.WhileShown().Listen<bool>(ref MessSkillSkinsItem.OnPointEnterChange, OnSkinPointEnterChange);
}
