using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The player was removed from the guild. Its page, if open, closes by itself.</summary>
public class UnionBeQuitTipsItem : Component
{
    public void OnClickConfirm()
    {
        RefreshPlayerInfo();
        Owner.Destroy();
    }
}
