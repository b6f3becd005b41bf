using GameMessages;

namespace Game;

/// <summary>The rooms of team battle royale. There are none yet.</summary>
[Unbuilt]
public class TeamBRRoomUI : Component
{
    public void SetSpecialType(SpecialGameType type) { }
}
