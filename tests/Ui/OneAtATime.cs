// The managers of the screens are static: two stages at once would share them.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
