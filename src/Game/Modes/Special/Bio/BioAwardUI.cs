/*
 * Fills the chest rows from the awards in BioInfo, and asks for BioInfo on entering only when
 * there is none.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The chests for matches of biohazard.</summary>
public class BioAwardUI : MessAwardUI
{
    public override void OnEnterUI(int param)
    {
        if (BioInfo == null) RefreshBioInfo();
    }

    public override void UpdateContent() => m_Boxes.Fill(m_BoxAwardItemPrefab, BioInfo?.awards, static (row, award) => row.SetInfo(award));
}
