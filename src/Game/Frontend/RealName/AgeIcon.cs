using GameMessages;

namespace Game;

/// <summary>The lobby's badge of the age that the game is meant for.</summary>
public class AgeIcon : Component
{
    public void OnClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.AgeIconInfoUI);
}
