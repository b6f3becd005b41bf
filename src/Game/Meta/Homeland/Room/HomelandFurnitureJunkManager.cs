/*
 * Shows the litter of a home and plays a sweep where a pile is clicked. A pile's id is its index
 * in m_Junks, and Draw shows it only if the flag is set and the home's junkList holds that id. The
 * flag is static, so Show works before an instance exists, and OnEnabled then draws by it. Until
 * SetInfo has handed over a home, Draw hides all piles.
 */
using GameMessages;

namespace Game;

/// <summary>The litter around another's home, which a visitor sweeps away with a click.</summary>
[PerLogin]
public class HomelandFurnitureJunkManager : Component
{
    public static IntCallback? m_JunkClickedCallBack;

    static bool m_Show;

    /// <summary>By their ids.</summary>
    public SceneObject[] m_Junks;
    public Animator m_SweepFXPrefab;
    public AudioItem m_SweepSound;

    readonly List<Animator> m_FXPool = [];
    HttpResponseHomelandInfo? m_Info;

    public static HomelandFurnitureJunkManager? Inst { get => field.IfAlive(); private set; }

    public static void Show(bool value)
    {
        m_Show = value;
        if (Inst is { } junk) junk.DrawSoon(junk.Draw);
    }

    public void SetInfo(HttpResponseHomelandInfo info, bool show)
    {
        m_Info = info;
        Show(show);
    }

    /// <summary>
    /// The id must be a valid index of m_Junks. The pile is hidden before the callback hears of it.
    /// </summary>
    public void OnJunkClick(int id)
    {
        PlayFX(m_Junks[id].Position);
        m_Junks[id].SetActive(false);
        m_JunkClickedCallBack?.Invoke(id);
    }

    public void PlayFX(Vector3 target)
    {
        // A sweep that has ended is used again; a second click during the first sweep finds none
        // idle and adds another copy.
        Animator? sweep = m_FXPool.Find(static effect => !effect.Playing);
        if (sweep == null) m_FXPool.Add(sweep = m_SweepFXPrefab.Copy(Owner));
        sweep.Owner.Position = target;
        sweep.Play("Sweep");
        foreach (Particles dust in sweep.Owner.GetAllBelow<Particles>()) dust.Restart();
        SoundManager.PlayOnce(m_SweepSound);
    }

    protected override void OnCreated() => Inst = this;
    protected override void OnEnabled() => Draw();

    /// <summary>Else they would sweep again when the room comes back.</summary>
    protected override void OnDisabled()
    {
        foreach (Animator sweep in m_FXPool) sweep.Owner.Destroy();
        m_FXPool.Clear();
    }

    void Draw()
    {
        foreach ((int id, SceneObject pile) in m_Junks.Index()) pile.SetActive(m_Show && m_Info?.junkList?.Contains(id) == true);
    }
}
