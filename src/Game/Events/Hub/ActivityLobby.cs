using GameMessages;

namespace Game;

/// <summary>The popup that has a tab for each event. It has none yet.</summary>
[Unbuilt]
public partial class ActivityLobby : Component
{
    public void GoToPage(OpenModuleType type, int subModule, string name) { }
}
