using GameMessages;

namespace Game;

/// <summary>Tells a player who has come back of the skin for small change.</summary>
public class BackFlowLuckyGiftUI : Component, IExample
{
    const int c_LuckyTab = 4;

    string IExample.Event => nameof(OpenModuleType.BackFlowActivity);

    public void OnClick() => BackFlowLetterUI.LeadOn(Owner.Get<UIPopup>()!, c_LuckyTab);
}
