using GameMessages;

namespace Game;

/// <summary>The page of further modes. There are none yet.</summary>
[Unbuilt]
public class MoreGameMode : Component
{
    public static MoreGameMode? Inst => null;

    public void BackToMode(GamePlayMode mode, VoidCallback? onClose) => onClose?.Invoke();
}
