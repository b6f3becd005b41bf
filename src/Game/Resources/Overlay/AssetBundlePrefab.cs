using System.Collections;

namespace Game;

/// <summary>Puts a template below itself in its first frame.</summary>
public class AssetBundlePrefab : Component
{
    public DynamicPrefab m_Prefab;

    /// <summary>Called once, with what was made. Later listeners are never called.</summary>
    [NonSerialized] public ObjectCallback<SceneObject>? OnFinish;

    /// <summary>What was made.</summary>
    [NonSerialized] public SceneObject? go;

    public SceneObject? GetObject() => go.Alive() ? go : null;

    /// <summary>Waits until it is there, or won't be any more.</summary>
    public IEnumerator LoadObject()
    {
        while (this.Alive() && !go.Alive()) yield return null;
    }

    // Not earlier: those who want to hear of it say so when they start.
    protected override void OnFrame()
    {
        Enabled = false;
        if (m_Prefab.gameObject is not { } template) return;
        go = template.Copy(Owner);
        Events.Take(ref OnFinish)?.Invoke(go);
    }
}
