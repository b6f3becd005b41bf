/*
 * Carries out the four actions that OnClick chooses from: planting, helping, stealing and
 * harvesting. Each goes through Act, which sends the request, presents any fruit gained, and lets
 * the action's own callback take the answer only if the same tree is still shown. That callback
 * either returns a tip for a refusal, or changes the local tree, plays the effects, tells the page
 * and returns null.
 */
using GameMessages;

namespace Game;

// What is done to a tree. The servers decide, and a success is mirrored here.
public partial class WishingTreeItem
{
    /// <summary>
    /// Values of the answer's ret. What 1 refers to depends on the request: seeds, helps or steals.
    /// </summary>
    const int c_Done = 0, c_NoneLeft = 1, c_TooFew = 4;

    public Animator m_Animator;

    /// <summary>The fruit that flies to the page's counter, and the watering can.</summary>
    public SceneObject effect, waterEffect;
    public AudioItem m_PlantSound, m_WaterSound, m_FruitSound;

    /// <summary>
    /// The one flying label of this tree, kept so that a new effect or a disabled tree can remove
    /// it.
    /// </summary>
    SceneObject? harvastEffect;

    void Plant() => Act(new HttpRequestWishingTreePlant { treeIndex = treeIndex }, (page, answer) =>
    {
        // Any refusal other than a lack of seeds is put down to acting too fast.
        if (answer.ret != c_Done) return answer.ret == c_NoneLeft ? Localization.WishingTreeNoSeed : Localization.YouOperateTooFast;
        (m_wishingTree.plantTime, m_wishingTree.output) = (UtcTimeStamp.Now, FirstOutput);
        // Comes after plantTime is set, because the state is worked out from it.
        ShowState();
        m_Animator.Play("Sprout");
        SoundManager.PlayOnce(m_PlantSound);
        page.OnPlant();
        return null;
    });

    void Help() => Act(new HttpRequestWishingTreeHelp { treeIndex = treeIndex, playerRoleID = m_roleID }, (page, answer) =>
    {
        if (answer.ret != c_Done) return answer.ret == c_NoneLeft ? Localization.WishingTreeNoHelpTimes : Localization.WishingTreeNotSuccess;
        m_wishingTree.output += HelpOutput;
        // With the player listed as a helper, WantsHelp turns false, so the next click opens the
        // details instead.
        m_wishingTree.helpRoleIDs.Add(LocalDataCenter.MyRoleID);
        waterEffect.Copy(Owner);
        SoundManager.PlayOnce(m_WaterSound);
        HarvastEffect(WishingTreeUI.HelpPoints, page);
        page.OnHelp();
        return null;
    }, static answer => answer.ret == c_Done ? WishingTreeUI.HelpPoints : 0);

    void Steal()
    {
        // These two refusals need no request. A yield of exactly 20 is already too low, since
        // SparedOutput has to be exceeded.
        if (HasStolen) UILobby.Current?.ShowTips(Localization.WishingTreeHadSteal);
        else if (Output <= SparedOutput) UILobby.Current?.ShowTips(Localization.WishingTreeCantSteal);
        else
            Act(new HttpRequestWishingTreeSteal { treeIndex = treeIndex, playerRoleID = m_roleID }, (page, answer) =>
            {
                if (answer.ret == c_NoneLeft) return Localization.WishingTreeNoStealTimes;
                if (answer.ret != c_Done) return answer.ret == c_TooFew ? Localization.WishingTreeCantSteal : Localization.WishingTreeNotSuccess;
                // Makes HasStolen true, which blocks a second attempt without asking the servers.
                m_wishingTree.stealRoleIDs.Add(LocalDataCenter.MyRoleID);
                HarvastEffect(WishingTreeUI.StealPoints, page);
                page.OnSteal();
                return null;
            }, static answer => answer.ret == c_Done ? WishingTreeUI.StealPoints : 0);
    }

    void Harvest() => Act(new HttpRequestWishingTreeHarvest { treeIndex = treeIndex }, (page, answer) =>
    {
        // This answer is judged by its amount rather than by a ret: no fruit means that the
        // harvest was refused.
        if (answer.harvest == 0) return Localization.EventIsOver;
        // A plantTime of 0 is what makes the tree Empty. The lists are replaced too, or the next
        // tree would begin with the old helpers and thieves.
        m_wishingTree.plantTime = m_wishingTree.output = 0;
        m_wishingTree.helpRoleIDs = [];
        m_wishingTree.stealRoleIDs = [];
        ShowState();
        HarvastEffect(answer.harvest, page);
        page.OnHarvast(answer.harvest);
        return null;
    }, static answer => answer.harvest);

    /// <summary>One action at a time in the whole garden.</summary>
    /// <param name="request">What is done.</param>
    /// <param name="take">Answers the tip for a refusal.</param>
    /// <param name="harvest">How much fruit it brought. Whoever has left is told of it at home.</param>
    void Act<T>(HttpRequestBase<T> request, Func<WishingTreeUI, T, string?> take, Func<T, int>? harvest = null) where T : HttpResponseBase, new()
    {
        if (m_wishingTreeUI is not { } page) return;
        // Kept for comparison with the field when the answer comes, as RefreshTree may have put
        // another tree into this item by then.
        WishingTree tree = m_wishingTree;
        UIScope opening = page.Opening;
        opening.OnceForPlayer(request, answer =>
        {
            // Comes before the check for Ended, so the fruit is presented even if the page has
            // closed. A refused action yields 0 and presents nothing.
            if (harvest?.Invoke(answer) is > 0 and var fruit) opening.PresentInPlace(new ItemInfo { itemID = PriceType.WishFruit, itemCount = fruit });
            if (opening.Ended) return;
            // Another garden has come in between: only the player's counters are out of date.
            if (tree != m_wishingTree) page.RefreshWishingTreePlayerInfo();
            else if (take(page, answer) is { } tip) UILobby.Current?.ShowTips(tip);
        });
    }

    void Sway() => m_Animator.Play("Sway");

    void HarvastEffect(int harvest, WishingTreeUI page)
    {
        // Removes a label still in flight, because the field can hold only one.
        EndEffect();
        Sway();
        // Copied below the page rather than the tree, since it ends its flight at the page's
        // counter.
        SceneObject label = harvastEffect = effect.Copy(page.Owner);
        label.GetBelow<Text>()?.Value = $"x{harvest}";
        label.Position = Owner.Position;
        SoundManager.PlayOnce(m_FruitSound);
        // Rises by 30 for two seconds, then flies to the counter in one and is destroyed there.
        Tween.Sequence(label).Append(label.MoveLocalTo(label.LocalPosition + new Vector3(0, 30, 0), 2))
            .Append(label.MoveWorldTo(page.harvestText.Owner.Position, 1)).OnComplete(EndEffect);
    }

    void EndEffect() => harvastEffect?.Destroy();
}
