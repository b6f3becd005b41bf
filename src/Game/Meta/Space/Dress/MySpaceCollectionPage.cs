/*
 * Draws one player's looks as a list, again after another player is set or the local player info
 * changes, and leaves the rows to the subclass's Fill.
 */
using GameMessages;

namespace Game;

/// <summary>A list of one kind of a player's looks.</summary>
public abstract class MySpaceCollectionPage : MySpaceTabPage
{
    public UIScrollRect m_List;
    public SceneObject m_Empty;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        m_List.JumpToStart();
        MarkDirty();
    }

    /// <summary>Answers how many rows there are.</summary>
    protected abstract int Fill(SceneObject content, HttpResponsePlayerInfo player);

    protected override void OnEnabled() => this.WhileShown().Follow(ref LocalPlayerDatabase.OnPlayerInfoChanged, MarkDirty);

    void MarkDirty() => this.DrawSoon(Draw);
    /// <summary>
    /// Without a player Fill isn't called, and the empty notice shows as it does for 0 rows.
    /// </summary>
    void Draw() => m_Empty.SetActive(ShownInfo is not { } player || Fill(m_List.Content!, player) == 0);
}
