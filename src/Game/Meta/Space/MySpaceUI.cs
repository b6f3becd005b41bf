using GameMessages;

namespace Game;

/// <summary>A player's personal space, still without content.</summary>
[Unbuilt]
public class MySpaceUI : Component
{
    /// <summary>Shows another player's space; 0 is the player's own.</summary>
    public void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info, int tabIndex) { }
    public void GotoMySpaceTitle() { }
    public void GotoMySpaceMess() { }
}
