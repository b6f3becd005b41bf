/*
 * Fills the boxes from the held SkillMessInfo, drawing at once when there is one and requesting it
 * otherwise.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The chests of the skill mess.</summary>
public class SkillMessAwardUI : MessAwardUI
{
    public override void OnEnterUI(int param)
    {
        if (SkillMessInfo != null) MarkDirty();
        else RefreshSkillMessInfo();
    }

    public override void UpdateContent() => m_Boxes.Fill(m_BoxAwardItemPrefab, SkillMessInfo?.awards, static (row, award) => row.SetInfo(award));
}
