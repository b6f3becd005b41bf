using GameMessages;

namespace Game;

/// <summary>Who a player is: name, head, grade, level and more. It shows the own player unless it is given another. A template may leave out any part.</summary>
public class PlayerInfoUI : Component
{
    public void UseOtherPlayerInfo(PlayerPublicInfo info, uint roleId) { }
}
