namespace Game;

/// <summary>A tab with a list. It is fetched when the tab is chosen, so that the way back from a member's space leads to the same place in it.</summary>
interface IGuildList
{
    void Load();
}
