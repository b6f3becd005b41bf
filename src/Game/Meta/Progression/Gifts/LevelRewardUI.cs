using GameMessages;

namespace Game;

/// <summary>The chest for a level, which its description names.</summary>
public class LevelRewardUI() : ChestGiftUI(BoxType.Level), IExample
{
    public Text m_Level;

    public override void SetReward(int boxID)
    {
        base.SetReward(boxID);
        m_Level.Value = StringUtility.Format(Localization.LevelFormat2, MathUtility.ExtractNumbers(LocalResources.BoxTable.Get(boxID).Desc));
    }

    void IExample.ShowExample() => SetReward(2003);
}
