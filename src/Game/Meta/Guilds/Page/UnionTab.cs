using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A tab of the guild's page that draws from the guild's record. Without one its details are hidden.</summary>
public abstract class UnionTab : Component
{
    public SceneObject m_Details;

    protected abstract void Draw(HttpResponsePlayerUnionInfo info);

    protected override void OnEnabled() => this.WhileShown().Follow(ref OnPlayerUnionInfoChanged, Draw);

    protected void Draw()
    {
        m_Details.SetActive(UnionUI.CurUnionInfo != null);
        if (UnionUI.CurUnionInfo is { } info) Draw(info);
    }
}
