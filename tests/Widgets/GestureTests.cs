/*
 * Tests what follows a finger, mouse or wheel: rolls, pages, lists, switches and swipes. Input is
 * written into the shared Device.Input, directly or through Hold, Move and Release, and takes
 * effect when a frame is stepped. Where a control glides on after the release, Pass gives it time
 * to settle before its place is read. The last test uses components that throw on purpose, to show
 * that one broken listener doesn't stop the others.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Tests;

public class GestureTests : CanvasTest
{
    /// <summary>
    /// Stands in for a real row of the roll and keeps what it was last told, so that the tests can
    /// read it.
    /// </summary>
    public class Number : UIRollItem
    {
        public int Shown;
        public bool Selected;

        public override void SetDataInfo(object info) => Shown = (int)info;
        public override void Selectd(bool isSelectd) => Selected = isSelectd;
    }

    [Fact]
    public void Only_the_first_finger_is_followed_and_a_lost_release_is_noticed()
    {
        UIPointerBehaviour pointer = Box(1920, 1080).Add<UIPointerBehaviour>();
        Step();
        Device.Input.Touches.Add((3, new Vector2(100, 80)));
        Step();
        Device.Input.Touches.Add((4, new Vector2(900, 500)));
        Step();
        Device.Input.Touches.RemoveAt(1);
        Step();
        // Finger 4 came and went unnoticed. Touches count from the top and the pointer from the
        // bottom, so 80 becomes 1080 - 80 = 1000.
        Assert.Equal((true, new Vector2(100, 1000)), (pointer.PointerPressing, pointer.PointerPosition));
        pointer.Owner.SetActive(false);
        // The finger goes up while the object is hidden. The release must be told in the first
        // frame after it is shown again.
        Device.Input.Touches.Clear();
        Step();
        pointer.Owner.SetActive(true);
        Step();
        Assert.Equal((false, true), (pointer.PointerPressing, pointer.PointerUp));
    }

    [Fact]
    public void A_roll_recycles_its_items_and_turns_by_drag_and_tap()
    {
        UIRoll roll = Add(Box(400, 1000), new UIRoll { m_SlitherPreviewPrefab = new SceneObject("Item").Add<Number>(), m_LayoutParams = new(0, 800, 1, 1) });
        roll.SetInfos(Enumerable.Range(0, 10));
        roll.SelectedIndex = 4;
        // Seven items serve ten numbers: the selected 4 and three on either side. Their order in
        // the tree follows the drawing, so they are sorted first.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], Items().Select(static item => item.Shown).Order());

        Hold(roll.Owner);
        Move(0, -60);
        Move(0, -60);
        Release();
        Pass(.4);
        Assert.Equal(6, roll.SelectedIndex);

        Click(Items().Single(static item => item.Shown == 8).Owner);
        Pass(.4);
        // The selected item is the last child, which is drawn over its neighbours.
        Assert.Equal((8, 8, 8), (roll.SelectedIndex, Items().Single(static item => item.Selected).Shown, Items()[^1].Shown));

        Device.Input.Wheel = 1;
        Step();
        Pass(.4);
        Assert.Equal(7, roll.SelectedIndex);

        roll.SetInfos([0, 1]);
        // Index 7 no longer exists and falls back to the last one, 1. The seven items are kept,
        // though only two are needed.
        Assert.Equal((1, 7), (roll.SelectedIndex, roll.Owner.Children.Count));
        roll.SetInfos<int>([]);
        Assert.Empty(Items());

        List<Number> Items() => roll.Owner.GetAllBelow<Number>();
    }

    [Fact]
    public void A_drag_turns_one_page_however_far_it_goes()
    {
        SceneObject view = Box(400, 200), content = Box(400, 1000, view);
        ScrollRect scroll = Add(view, new ScrollRect { Content = content });
        PageScrollView pages = Add(content, new PageScrollView { m_ScrollRect = scroll, CanDrag = true });
        List<(int, int)> changes = [];
        pages.OnPageChanged = (page, before) => changes.Add((page, before));
        pages.Init(isHorizontal: false, pages: 5);
        Pass(1);
        Hold(view);
        Move(0, 20);
        Move(0, 500);
        Release();
        // Comes while the page still turns and is ignored, so page 3 is missing from the changes.
        pages.SetPage(3);
        Pass(1);
        // The way from top to bottom is 1 to 0 in four steps for five pages, so page 1 lies at 1 -
        // 1/4 = .75. The drag of 520 went further than one page but turned only one.
        Assert.Equal(.75, scroll.VerticalNormalizedPosition, .002);
        // Beyond the end, so the last page, 4, is taken.
        pages.SetPage(7);
        Pass(1);
        Assert.Equal([(0, 0), (1, 0), (4, 1)], changes);
    }

    [Fact]
    public void A_list_that_loses_rows_while_it_is_dragged_goes_on_from_there()
    {
        SceneObject view = Box(400, 300), content = Box(400, 3000, view);
        Add(view, new ScrollRect { Content = content });
        Hold(view);
        Move(0, 20);
        Move(0, 100);
        float before = content.AnchoredPosition.Y;
        // Moves the content under the finger, as happens when rows go. The drag must add its next
        // 30 to the new place, so the end is -500 + 30 = -470 from before, and not a jump back.
        content.AnchoredPosition -= new Vector2(0, 500);
        Move(0, 30);
        Pass(1);
        Release();
        Pass(1);
        Assert.Equal(before - 470, content.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void Two_switches_under_two_fingers_leave_everything_else_draggable()
    {
        UIToggleButton[] switches = [.. new[] { -300, 300 }.Select(x =>
        {
            SceneObject box = Box();
            box.AnchoredPosition = new(x, 0);
            return Add(box, new UIToggleButton { m_Slider = Box(50, 50, box), m_SlideTo = 50 });
        })];
        Step();
        foreach (UIToggleButton each in switches)
        {
            Point(each.Owner);
            // Point is used only to work out where the switch lies, and the mouse's place is then
            // given to a new finger.
            Device.Input.Touches.Add((Device.Input.Touches.Count, Device.Input.Mouse));
            Step(2);
        }
        Device.Input.Touches.RemoveAt(0);
        Step(2);
        Device.Input.Touches.Clear();
        Step(2);
        // The threshold is shared by everything that can be dragged. However the two holds
        // overlapped, it must be back at 10 when both fingers are up.
        Assert.Equal(10, Pointers.DragThreshold);
    }

    [Theory]
    [InlineData(-80, -40, "next")]
    [InlineData(80, 0, "previous")]
    [InlineData(50, 50, "")]
    public void A_swipe_leafs_by_its_direction(float x, float y, string meant)
    {
        SlidingListener listener = Box().Add<SlidingListener>();
        string heard = "";
        listener.OnNext.Add(() => heard += "next");
        listener.OnPre.Add(() => heard += "previous");
        Hold(listener.Owner);
        // Gets the drag going, and adds to the way: the cases end at 80 left and 20 down, 80 right
        // and 20 up, and 50 right and 70 up, the last of which means nothing.
        Move(0, 20);
        Move(x, y);
        Release();
        Assert.Equal(meant, heard);
    }

    /// <summary>Throws at the first call of each kind.</summary>
    sealed class Stumbler : Component, IHitFilter, IPointerDown, IDrag, IScroll
    {
        public readonly HashSet<string> Called = [];

        /// <summary>
        /// The compiler fills in the name of the calling method, so each has its own entry. Add is
        /// true only the first time, which throws; later calls answer true.
        /// </summary>
        bool Stumble([CallerMemberName] string call = "") => Called.Add(call) ? throw new InvalidOperationException(call) : true;

        public bool Catches(Vector2 scenePoint) => Stumble();
        public void OnPointerDown(PointerEvent pointer) => Stumble();
        public bool TakesDrag(PointerEvent pointer) => Stumble();
        public void OnDrag(PointerEvent pointer) => Stumble();
        public bool TakesScroll(PointerEvent pointer) => Stumble();
        public void OnScroll(PointerEvent pointer) => Stumble();
    }

    sealed class BrokenArea : TouchArea
    {
        protected override bool Covers(Vector2 scenePoint) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void What_throws_at_a_pointer_leaves_a_button_its_click()
    {
        Stumbler stumbler = Box().Add<Stumbler>();
        Hold(stumbler.Owner);
        // Several rounds are needed, as a call that throws can keep the ones that depend on it
        // from being made until the next frame.
        for (int i = 0; i < 3; i++)
        {
            Device.Input.Wheel = 1;
            Move(20, 0);
        }
        Release();
        Assert.Equal(["Catches", "OnDrag", "OnPointerDown", "OnScroll", "TakesDrag", "TakesScroll"], stumbler.Called.Order());

        int clicks = 0;
        Button button = Box().Add<Button>();
        button.Clicked.Add(() => clicks++);
        // Lies over the button and throws whenever it is asked whether it covers the point, so the
        // search must go on to the button below.
        new SceneObject("Above it", Screen) { Size = new Vector2(200, 200) }.Add<BrokenArea>();
        Click(button.Owner);
        Assert.Equal(1, clicks);
        // The exceptions were expected, so the errors they left are cleared at the end.
        Errors.Clear();
    }
}
