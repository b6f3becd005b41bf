/*
 * Keeps two adapters and a flag, UsesMobvista, that says which of them gets the calls. Initialize
 * draws the first one, IsAvailable may move the flag, and SetRoleID and Show then go to whichever
 * it left chosen.
 */
namespace Game;

/// <summary>Takes turns between two networks, and goes to the other when one has nothing. No shop's game has their kits, so neither ever has.</summary>
public class IOSAdAdapter : BaseAdAdapter
{
    public enum IOSSdkType { NONE = -1, MOBVISTA, BUAD }

    /// <summary>Per cent of the starts that begin with <see cref="UnionAdapter"/>.</summary>
    public static int DefaultAdapter2Ratio;

    readonly UnionAdapter m_UnionAdapter = new();
    readonly MobvistaAdapter m_MobvistaAdapter = new();

    public bool UsesMobvista { get; private set; }
    public override AdType AdType => AdType.RewardedVideo;

    BaseAdAdapter Current => UsesMobvista ? m_MobvistaAdapter : m_UnionAdapter;

    public override void Initialize()
    {
        // A failure of MOBVISTA sets the flag to false, so the union adapter is next. It can
        // happen inside IsAvailable or Fetch, in the middle of a call through Current.
        m_MobvistaAdapter.OnLoadAdFailure = failed => UsesMobvista = failed != IOSSdkType.MOBVISTA;
        // With both networks allowed, a draw from 0 to 99 decides: at a ratio of 30, the draws 0
        // to 29 start with the union and 30 to 99 with Mobvista. At 0 it is always Mobvista.
        UsesMobvista = AdSDKManager.IOS_Mobvista && (!AdSDKManager.IOS_MobGiAd || Chance.Source.Next(100) >= DefaultAdapter2Ratio);
    }

    public override bool IsAvailable(AdScene scene)
    {
        if (Current.IsAvailable(scene)) return true;
        // The assignment is also the result: a yes leaves the flag on the network that gave it,
        // since Show does not ask again.
        return !UsesMobvista && (UsesMobvista = m_MobvistaAdapter.IsAvailable(scene));
    }

    public override void Show(AdScene scene)
    {
        Current.Show(scene);
        // Each advert shown sends the next round to the union adapter first.
        UsesMobvista = false;
    }

    public override void Fetch(AdScene scene) => Current.Fetch(scene);
    public override void ShowTestSuit() => Current.Show(AdScene.BOTTLE);
    public override void SetRoleID(uint roleID) => Current.SetRoleID(roleID);
}

public class UnionAdapter : BaseAdAdapter
{
    public override AdType AdType => AdType.RewardedVideo;
}

public class MobvistaAdapter : BaseAdAdapter
{
    public Action<IOSAdAdapter.IOSSdkType>? OnLoadAdFailure;

    public override AdType AdType => AdType.RewardedVideo;
    public override bool IsAvailable(AdScene scene) => JudgeAvailable();
    public override void Fetch(AdScene scene) => JudgeAvailable();

    bool JudgeAvailable()
    {
        OnLoadAdFailure?.Invoke(IOSAdAdapter.IOSSdkType.MOBVISTA);
        return false;
    }
}
