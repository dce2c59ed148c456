/*
 * Checks when a stage runs the hooks of components and the events of scenes, and what destroying,
 * switching off, copying and persisting do to game objects. Objects are made with plain new and
 * still turn up in stage.Find, so the stage has to exist before the first of them. Witness writes
 * a line for each of its hooks into a list shared with the test, which moves time on with Step or
 * Advance and compares the lines with the expected order. The other components at the end provoke
 * single cases, such as a hook that throws.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Tests.Scenes;

public sealed class LifecycleTests : IDisposable
{
    private const float Frame = 1f / 60;

    /// <summary>
    /// xUnit makes a new instance of the class for every test, so neither objects nor trace lines
    /// carry over.
    /// </summary>
    private readonly Stage stage = new();
    private readonly List<string> trace = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheOldSceneIsGoneBeforeTheNewOneIsMade()
    {
        stage.Scenes.Unloaded += name => trace.Add($"{name} unloaded");
        stage.Scenes.Loaded += (name, _) => trace.Add($"{name} loaded");
        stage.Scenes.Add("First", () => new GameObject("A").Add(new Witness(trace)).Start(Endless()));
        stage.Scenes.Add("Second", () => new GameObject("B").Add(new Witness(trace)));
        stage.Scenes.Load("First");
        stage.Advance(0.05f);
        trace.Clear();

        stage.Scenes.Load("Second");
        // Marks where Load comes back. No other line stands before it, so Load only asks, and the
        // change happens in the step.
        trace.Add("load returns");
        stage.Step(Frame);
        // A still gets its frame, then its sequence ends ahead of its own last hooks. Lines of "A
        // step" are left out, so that the result doesn't hang on how many fall into this frame.
        Assert.Equal(
            ["load returns", "A frame", "sequence ends", "A disabled", "A destroyed", "First unloaded", "B created",
                "B enabled", "Second loaded"],
            trace.Where(line => line != "A step"));

        trace.Clear();
        // "B started" was not among the lines above: that hook waits for the step after the load.
        // Distinct keeps the first appearance of a line, so only the order counts.
        stage.Step(Frame);
        stage.Step(Frame);
        Assert.Equal(["B started", "B step", "B frame"], trace.Distinct());

        // An iterator left at its yield runs its finally block only when it is disposed, and 100
        // seconds don't pass here. So the line shows that the stage disposes the sequences of
        // objects that go.
        IEnumerator<Wait> Endless()
        {
            try { yield return Wait.Seconds(100); }
            finally { trace.Add("sequence ends"); }
        }
    }

    [Fact]
    public void CreatedRunsBeforeTheCallerSetsAFieldAndStartedAfterIt()
    {
        // Add returns after OnCreated has run, so Number is still 0 there. OnStarted waits for the
        // step and sees 7.
        var witness = new GameObject().Add<Numbered>();
        witness.Number = 7;

        Assert.Equal((0, null), (witness.SeenWhenCreated, witness.SeenWhenStarted));
        stage.Step(Frame);
        Assert.Equal(7, witness.SeenWhenStarted);
    }

    [Fact]
    public void ATreeIsWholeBeforeItsFirstHookRuns()
    {
        // With is assigned before Children, so a hook that ran as soon as its component was
        // attached would find no Box. Build holds the hooks back until the tree is complete.
        var seen = stage.Build(() => new GameObject("Root")
        {
            With = [new Finder { Path = "Box/Late (1)" }],
            Children = [new GameObject("Box") { Children = [new GameObject("Late (1)") { IsSwitchedOn = false }] }],
        });

        Assert.True(seen.Need<Finder>().HasFound);
    }

    [Fact]
    public void HooksKeepTheOrderInWhichComponentsWereCreated()
    {
        // The parent comes first in the tree, though its child was made first.
        stage.Build(() => new GameObject("Parent") { Children = [Watched("Child")], With = [new Witness(trace)] });
        var sleeper = Watched("Sleeper");
        sleeper.IsSwitchedOn = false;
        Watched("Youngest");
        Assert.Equal(["Parent", "Child", "Sleeper", "Youngest"], Who("created"));

        stage.Step(Frame);
        Assert.Equal(["Parent", "Child", "Youngest"], Who("started"));
        // The next step starts Sleeper. In the one after, its frame comes between Child and
        // Youngest: what counts is when it was created, not when it was switched on.
        sleeper.IsSwitchedOn = true;
        stage.Step(Frame);
        trace.Clear();
        stage.Step(Frame);
        Assert.Equal(["Parent", "Child", "Sleeper", "Youngest"], Who("frame"));

        // Takes the text before the first space as the name, so objects in this test need names of
        // one word.
        IEnumerable<string> Who(string hook) => trace.Where(line => line.EndsWith(hook)).Select(line => line.Split(' ')[0]);
    }

    [Fact]
    public void RootsAreFoundBeforeOthersAndOnlyTheFirstNameHasToBeActive()
    {
        // The root Box is off and passed over, so the one below Parent is found. The label is off
        // too, but stands second in its path; asked for alone it is the first name and gives null.
        var label = new GameObject("Label (1)") { IsSwitchedOn = false };
        var hidden = new GameObject("Box") { IsSwitchedOn = false };
        var nested = new GameObject("Box") { Children = [label] };
        _ = new GameObject("Parent") { Children = [nested] };
        Assert.Same(nested, stage.Find("Box"));
        Assert.Same(label, stage.Find("Box/Label (1)"));
        Assert.Null(stage.Find("Label (1)"));

        var persistent = new GameObject("Box");
        persistent.Persist();
        Assert.Same(persistent, stage.Find("Box"));
        // The persistent Box has no such child, so the search goes on to the next Box instead of
        // giving up.
        Assert.Same(label, stage.Find("Box/Label (1)"));
        hidden.IsSwitchedOn = true;
        Assert.Same(hidden, stage.Find("Box"));
    }

    [Fact]
    public void EverythingThatIsFoundMayBeDestroyedOnTheWay()
    {
        var parent = stage.Build(() => new GameObject("Parent") { Children = [Watched("A"), Watched("B"), Watched("C")] });
        // Destroying takes objects out of the tree that was just searched, so the result must not
        // be a live view that breaks or skips during the loop.
        foreach (var witness in parent.GetAllBelow<Witness>()) witness.GameObject.Destroy();
        Watched("D");
        Watched("E");
        foreach (var witness in stage.FindAll<Witness>()) witness.GameObject.Destroy();
        Assert.Null(stage.Find<Witness>());
    }

    [Fact]
    public void WhatALastHookMakesGoesWithItsParent()
    {
        // The hook of the dying parent makes Late and hangs it below itself. Late is created and
        // enabled at once, then goes the same way without being started.
        var parent = new GameObject("Parent").Add(new Heir(() => Watched("Late")));
        stage.Step(Frame);
        parent.GameObject.Destroy();
        stage.Step(Frame);
        stage.Step(Frame);
        Assert.Equal(["Late created", "Late enabled", "Late disabled", "Late destroyed"], trace);
        Assert.Equal(0, stage.Log.ErrorCount);
    }

    [Fact]
    public void AnObjectIsAbsentFromTheCallThatDestroysIt()
    {
        var parent = new GameObject("Parent");
        var child = new GameObject("Child") { With = [new Witness(trace)] };
        child.Transform.SetParent(parent.Transform);
        stage.Step(Frame);
        trace.Clear();

        // Lookups change with this call, but the hooks wait for the next step. The child still
        // knows its parent, although the parent no longer finds it.
        child.Destroy();
        Assert.Empty(trace);
        Assert.False(child.Exists());
        Assert.Null(child.Alive());
        Assert.Null(parent.Find("Child"));
        Assert.Null(stage.Find("Child"));
        Assert.Same(parent.Transform, child.Transform.Parent);

        stage.Step(Frame);
        Assert.Equal(["Child disabled", "Child destroyed"], trace);
    }

    [Fact]
    public void WhatWasDestroyedIsNotMovedBackIntoTheTree()
    {
        var (parent, other) = (new GameObject("Parent"), new GameObject("Other"));
        var child = new GameObject("Child");
        child.Transform.SetParent(parent.Transform);
        child.Destroy();
        child.Transform.Index = 0;
        child.Transform.SetParent(other.Transform);
        Assert.Empty(parent.Transform.Children);
        Assert.Empty(other.Transform.Children);
    }

    [Fact]
    public void SwitchesOfAnAncestorReachTheComponentsBelow()
    {
        var parent = new GameObject("Parent") { IsSwitchedOn = false };
        var child = stage.Build(() => new GameObject("Child"));
        child.Transform.SetParent(parent.Transform);
        var witness = child.Add(new Witness(trace));
        Assert.Empty(trace);

        // On gives created and enabled, off gives disabled. Switching the component off now adds
        // nothing, and neither does the parent coming back, since both have to be on. The last
        // switch enables it again, without a second created.
        parent.IsSwitchedOn = true;
        parent.IsSwitchedOn = false;
        witness.Enabled = false;
        parent.IsSwitchedOn = true;
        witness.Enabled = true;
        Assert.Equal(["Child created", "Child enabled", "Child disabled", "Child enabled"], trace);
    }

    [Fact]
    public void AFailingHookIsLoggedAndTheOthersGoOn()
    {
        new GameObject().Add<Failing>();
        new GameObject("B").Add(new Witness(trace));
        stage.Advance(0.05f);

        Assert.Contains("B frame", trace);
        // OnCreated throws once, so the second error has to come from OnFrame: a component that
        // failed when created still gets its frames.
        Assert.True(stage.Log.ErrorCount >= 2);
    }

    [Fact]
    public void AFailingListenerKeepsNobodyElseFromHearing()
    {
        stage.Scenes.Add("Next", () => { });
        // A plain call of the event would stop at this exception, so the listeners have to be
        // called one by one.
        stage.Scenes.Loaded += (_, _) => throw new InvalidOperationException("first");
        stage.Scenes.Loaded += (name, _) => trace.Add(name);
        stage.Scenes.Load("Next");
        stage.Step(Frame);
        Assert.Equal((1, "Next"), (stage.Log.ErrorCount, trace.Single()));
    }

    [Fact]
    public void AClassWithALowerNumberGoesFirst()
    {
        new GameObject("Late").Add(new Witness(trace));
        new GameObject("Early").Add(new EarlyWitness(trace));
        stage.Advance(0.05f);
        Assert.True(trace.IndexOf("Early frame") < trace.IndexOf("Late frame"));
    }

    [Fact]
    public void ACopyPointsIntoItselfAndLeavesListenersBehind()
    {
        var original = stage.Build(() => new GameObject("Row")
        {
            Children = [new GameObject("Icon") { At = new Vector3(1, 2, 3) }],
        });
        var row = original.Add<Row>();
        row.Icon = original.NeedChild("Icon");
        row.Scores.Add(5);
        row.Parts.Add(row.Icon);
        row.Clicked += () => trace.Add("clicked");
        original.Transform.LocalScale = new Vector3(2);

        var copy = original.Copy().Need<Row>();
        // Had both rows shared one list, row.Scores would now hold 5 and 6.
        copy.Scores.Add(6);
        copy.Click();

        Assert.Equal("Row(Clone)", copy.Name);
        Assert.Same(copy.GameObject.NeedChild("Icon"), copy.Icon);
        Assert.Equal(new Vector3(1, 2, 3), copy.Icon!.Transform.LocalPosition);
        Assert.Equal(new Vector3(2), copy.Transform.LocalScale);
        Assert.Equal([5], row.Scores);
        Assert.Same(copy.Icon, copy.Parts.Single());
        Assert.Empty(trace);
    }

    [Fact]
    public void PersistentObjectsSurviveAndBackgroundLoadingWaitsAtNineTenths()
    {
        stage.Scenes.Add("Next", () => { });
        var survivor = new GameObject("Survivor");
        survivor.Persist();
        var mortal = new GameObject("Mortal");

        var load = stage.Scenes.Load("Next");
        // Holds the load back: Progress stops at 0.9 and the old scene stays. Once allowed, the
        // next step completes the change.
        load.MayActivate = false;
        stage.Advance(1);
        Assert.Equal(0.9f, load.Progress);
        Assert.True(mortal.Exists());

        load.MayActivate = true;
        stage.Step(Frame);
        Assert.Equal((1f, "Next"), (load.Progress, stage.Scenes.Active.Name));
        Assert.True(survivor.Exists());
        Assert.False(mortal.Exists());

        mortal.Persist();
        Assert.DoesNotContain(mortal.Transform, stage.Scenes.Persistent.Roots);
    }

    [Fact]
    public void ASceneBesideTheActiveOneComesAndGoesAlone()
    {
        stage.Scenes.Add("Main", () => Watched("Main"));
        stage.Scenes.Add("Side", () => Watched("Side"));
        stage.Scenes.Load("Main");
        stage.Step(Frame);
        stage.Scenes.Load("Side", SceneMode.Beside);
        stage.Step(Frame);
        Assert.Equal("Main", stage.Scenes.Active.Name);
        Assert.NotNull(stage.Find("Side"));

        trace.Clear();
        stage.Scenes.UnloadBeside("Side");
        Assert.Empty(trace);
        stage.Step(Frame);
        Assert.Null(stage.Find("Side"));
        Assert.NotNull(stage.Find("Main"));

        // It belongs to the scene that stood, or was on its way, when it was asked for.
        var late = stage.Scenes.Load("Side", SceneMode.Beside);
        late.MayActivate = false;
        // Side was asked for while the old Main stood, so it goes with that one. Its load counts
        // as done, but the object isn't there.
        var main = stage.Scenes.Load("Main");
        stage.Step(Frame);
        late.MayActivate = true;
        stage.Step(Frame);
        Assert.Equal((true, true, false), (main.IsDone, late.IsDone, stage.Find("Side").Exists()));

        main = stage.Scenes.Load("Main");
        main.MayActivate = false;
        // Here the new Main is already on its way, so Side belongs to it and outlasts the change.
        stage.Scenes.Load("Side", SceneMode.Beside);
        stage.Step(Frame);
        main.MayActivate = true;
        stage.Step(Frame);
        Assert.NotNull(stage.Find("Side"));
    }

    private GameObject Watched(string name) => new(name) { With = [new Witness(trace)] };

    private class Witness(List<string> trace) : Component
    {
        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStarted() => Note("started");
        protected override void OnStep() => Note("step");
        protected override void OnFrame() => Note("frame");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");

        private void Note(string hook) => trace.Add($"{Name} {hook}");
    }

    [Order(-5)]
    private sealed class EarlyWitness(List<string> trace) : Witness(trace);

    private sealed class Heir(Func<GameObject> make) : Component
    {
        protected override void OnDestroyed() => make().Transform.SetParent(Transform);
    }

    /// <summary>
    /// The nullable values tell a hook that hasn't run (null) from one that ran before Number was
    /// set (0).
    /// </summary>
    private sealed class Numbered : Component
    {
        public int Number { get; set; }
        public int? SeenWhenCreated { get; private set; }
        public int? SeenWhenStarted { get; private set; }

        protected override void OnCreated() => SeenWhenCreated = Number;
        protected override void OnStarted() => SeenWhenStarted = Number;
    }

    private sealed class Finder : Component
    {
        public string Path { get; init; } = "";
        public bool HasFound { get; private set; }

        protected override void OnCreated() => HasFound = GameObject.Find(Path) is not null;
    }

    private sealed class Failing : Component
    {
        protected override void OnCreated() => throw new InvalidOperationException("created");
        protected override void OnFrame() => throw new InvalidOperationException("frame");
    }

    /// <summary>
    /// Holds what copying treats differently: listeners are dropped, references into the tree are
    /// turned to the copy's own objects, and plain values go into a list of their own.
    /// </summary>
    private sealed class Row : Component
    {
        public event Action? Clicked;

        public GameObject? Icon { get; set; }
        public List<int> Scores { get; } = [];
        public HashSet<GameObject> Parts { get; } = [];

        public void Click() => Clicked?.Invoke();
    }
}
