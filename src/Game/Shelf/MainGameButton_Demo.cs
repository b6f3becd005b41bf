using GameMessages;

namespace Game;

/// <summary>Leads to the page of play modes from anywhere.</summary>
[Unused("No screen shows it so far.")]
public class MainGameButton_Demo : Component
{
    public void OnClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.StartGameUI);
}
