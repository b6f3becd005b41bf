using GameMessages;

namespace Game;

/// <summary>The guilds that a search has found, still without a look.</summary>
[Unbuilt]
public class SearchUnionResultUI : Component
{
    public void ShowSearchReslutItem(HttpResponseSearchUnion found, bool fromCard) { }
}
