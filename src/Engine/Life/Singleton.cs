namespace Engine;

/// <summary>
/// Singletons: components of which there is one, reached through a static that reads as absent when its object is gone:
/// <code>
/// static Shop? s_Inst;
/// public static Shop? Inst => s_Inst.IfAlive();
/// protected override void OnCreated() { if (!this.BecomeOnly(ref s_Inst)) return; ...
/// </code>
/// </summary>
public static class Singleton
{
    /// <summary>
    /// Makes this the only one. If another lives, this one is destroyed with its object, or alone, and the answer is false.
    /// The only one outlives its scene unless <paramref name="keep"/> is false.
    /// </summary>
    public static bool BecomeOnly<T>(this T candidate, ref T? only, bool keep = true, bool destroyObject = true) where T : Component
    {
        if (only.Alive() && only != candidate)
        {
            if (destroyObject) candidate.Owner.Destroy();
            else candidate.Destroy();
            return false;
        }
        only = candidate;
        if (keep) Scenes.Keep(candidate.Owner);
        return true;
    }

    /// <summary>The only one, made on an object of its own when there is none. Absent only while the program ends.</summary>
    public static T? OrCreate<T>(ref T? only, string? name = null) where T : Component, new()
    {
        if (only.Alive()) return only;
        if (Application.Quitting) return null;
        SceneObject owner = new(name ?? typeof(T).Name);
        only = owner.Add<T>();
        Scenes.Keep(owner);
        return only;
    }
}
