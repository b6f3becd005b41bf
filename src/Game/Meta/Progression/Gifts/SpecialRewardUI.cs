using GameMessages;

namespace Game;

/// <summary>The chest for an occasion, which its description names.</summary>
public class SpecialRewardUI() : ChestGiftUI(BoxType.Special), IExample
{
    public Text m_Title;

    public override void SetReward(int boxID)
    {
        base.SetReward(boxID);
        if (LocalResources.BoxTable.Get(boxID).Desc is { Length: > 0 } occasion) m_Title.Value = occasion;
    }

    void IExample.ShowExample() => SetReward(2101);
}
